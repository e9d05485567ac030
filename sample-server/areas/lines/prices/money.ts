/** To the cent. */
export const round = (amount: number): number => Math.round(amount * 100) / 100;

/** A total that so many pieces come to exactly, since each has a price of whole cents. */
export const inPieces = (total: number, quantity: number): number => round(round(total / quantity) * quantity);

const inDollars = (minimumFractionDigits: number) =>
  new Intl.NumberFormat("en-AU", { style: "currency", currency: "AUD", minimumFractionDigits });
const [WHOLE, WITH_CENTS] = [inDollars(0), inDollars(2)];

/** "$60", "$12.50". */
export const dollars = (amount: number): string => (Number.isInteger(amount) ? WHOLE : WITH_CENTS).format(amount);
