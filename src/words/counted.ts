/** Halves go away from zero, as they are written: 3.295, which a computer keeps as a little less, is 3.3. */
export function rounded(number: number, places: number): number {
  // A barcode has more digits than a sum that was worked out can be trusted for.
  if (Number.isInteger(number)) return number;
  const scale = 10 ** places;
  return (Math.sign(number) * Math.round(Number(Math.abs(number * scale).toPrecision(12)))) / scale;
}

/** A number as people write it, "3.3": without what adding up leaves over, or more places than anybody measures. */
export const inDigits = (number: unknown, places = 3): string =>
  String(rounded(Number.isFinite(Number(number)) ? Number(number) : 0, places));

/** "1 line", "3 lines"; what nobody has counted is none. */
export function counted(count: number | undefined, what: string): string {
  const digits = inDigits(count);
  return `${digits} ${what}${digits === "1" ? "" : "s"}`;
}
