const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/** The number in a field, while somebody is typing; nothing for an empty field or for any other words. */
export function typedNumber(text: string): number | undefined {
  const words = text.trim();
  const number = DECIMAL.test(words) ? Number(words) : Number.NaN;
  return Number.isFinite(number) ? number : undefined;
}

/** What a number field is saved as: an empty one clears the value, and a slip such as "1,200" is refused. */
export function numberToSave(text: string): number | null {
  if (!text.trim()) return null;
  const number = typedNumber(text);
  if (number === undefined) throw new Error("That needs to be a number.");
  return number;
}
