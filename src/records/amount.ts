const GROUPED = /^[+-]?\d{1,3}([,\s]\d{3})+(\.\d*)?$/;
const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/**
 * The number in a field: "$1,200" is 1200. Commas and blanks stand only between thousands, so "1,5" is no number, and
 * never 15.
 */
export function amount(text: string): number | undefined {
  const words = text.replace(/\$\s*/, "").trim();
  const digits = GROUPED.test(words) ? words.replace(/[,\s]/g, "") : words;
  const number = DECIMAL.test(digits) ? Number(digits) : Number.NaN;
  return Number.isFinite(number) ? number : undefined;
}

/** What a field is sent as: nothing when it is empty. Words that aren't a number stop the save, and name themselves. */
export function amountToSend(text: string): number | undefined {
  const number = amount(text);
  if (number === undefined && text.trim()) throw new Error(`“${text.trim()}” isn't a number.`);
  return number;
}

/**
 * What stays of a number while it is typed: no signs or words, and no commas between thousands. Another comma may be meant as
 * a point, and left out it would make 15 of "1,5".
 */
export function numberTyped(typed: string): string {
  const number = typed.replace(/[^\d.,]/g, "");
  return GROUPED.test(number) ? number.replaceAll(",", "") : number;
}

/** Whether two sums are the same in money: adding up cents leaves something over. */
export const isSameMoney = (one: number, other: number): boolean => Math.abs(one - other) < 0.005;
