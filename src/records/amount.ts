const GROUPED = /^[+-]?\d{1,3}(,\d{3})+(\.\d*)?$/;

/**
 * The number in a field for money or a count: "$1,200" is 1200. Commas stand only between thousands, so "1,5" is no
 * number, and never 15.
 */
export function amount(text: string): number | undefined {
  const words = text.replace(/[$\s]/g, "");
  if (!words || (words.includes(",") && !GROUPED.test(words))) return undefined;
  const number = Number(words.replaceAll(",", ""));
  return Number.isFinite(number) ? number : undefined;
}

/** What a field is sent as: nothing when it is empty. Words that aren't a number stop the save. */
export function amountToSend(text: string): number | undefined {
  const number = amount(text);
  if (number === undefined && text.trim()) throw new Error("That needs to be a number.");
  return number;
}

/** Whether two sums are the same in money: adding up cents leaves something over. */
export const isSameMoney = (one: number, other: number): boolean => Math.abs(one - other) < 0.005;
