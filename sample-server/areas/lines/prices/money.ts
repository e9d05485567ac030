/** To the cent. */
export const round = (amount: number): number => Math.round(amount * 100) / 100;

/** "$60", "$12.50". */
export const dollars = (amount: number): string =>
  amount.toLocaleString("en-AU", {
    style: "currency",
    currency: "AUD",
    minimumFractionDigits: Number.isInteger(amount) ? 0 : 2,
  });
