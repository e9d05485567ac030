import { sum } from "../../../src/words/sum";

/**
 * The one way in which money is reckoned: in whole cents, since dollars in floating point lose some. Papers keep them
 * so, and turn them into dollars in their answers alone.
 */
export type Cents = number;

/** Half a cent rounds away from nothing. The fifteen digits drop what floating point has added: 1.005 is 100.5 cents. */
function wholeCents(cents: number): Cents {
  const size = Math.round(Number(Math.abs(cents).toPrecision(15)));
  return cents < 0 && size ? -size : size;
}

export const toCents = (dollars: number): Cents => wholeCents(dollars * 100);
export const toDollars = (cents: Cents): number => cents / 100;

/** A part of an amount: 0.1 of it for GST. */
export const share = (amount: Cents, part: number): Cents => wholeCents(amount * part);

/** What a paper comes to. */
export interface Amounts {
  subtotal: Cents;
  gst: Cents;
}

export const taxed = (subtotal: Cents, rate: number): Amounts => ({ subtotal, gst: share(subtotal, rate) });

export const totalOf = ({ subtotal, gst }: Amounts): Cents => subtotal + gst;

export const sumOf = (all: Amounts[]): Amounts => ({
  subtotal: sum(all.map(({ subtotal }) => subtotal)),
  gst: sum(all.map(({ gst }) => gst)),
});
