import { isNumber } from "@/records/attributes";
import type { ChoiceFrom, LineProductGuess, LineToApply } from "@/records/line-products";
import { type LineItem, lineAttributes } from "@/records/lines";
import { isKit, type Product, type ProductVariant } from "@/records/products";
import { inDigits } from "@/words/counted";

/** So many are read at once, and searched on the phone. */
export const MOST_PRODUCTS = 500;

/** What is to become of a line. It is never changed, only replaced, so a plan that is still the same wasn't touched. */
export interface LinePlan extends Pick<LineProductGuess, "answers" | "sizeDiffers"> {
  productId?: string;
  /** A new pick brings an object of its own. */
  choice: ProductVariant;
  /** Where the choices came from that the user hasn't made. */
  from: Partial<Record<string, ChoiceFrom>>;
  /** The server named the product, and how sure it was. */
  suggested?: "sure" | "maybe";
  /** The server found no product that fits. */
  noMatch?: boolean;
  /** Where plans can be ticked. */
  on?: boolean;
}

/** By line. */
export type LinePlans = Readonly<Partial<Record<string, LinePlan>>>;

export const pickedPlan = (productId: string): LinePlan => ({ productId, choice: {}, from: {} });

export const suggestedPlan = ({ product, choice, from, answers, sizeDiffers, sure }: LineProductGuess): LinePlan =>
  product
    ? {
        productId: product.id,
        choice: choice ?? {},
        from: from ?? {},
        answers,
        sizeDiffers,
        suggested: sure ? "sure" : "maybe",
      }
    : { choice: {}, from: {}, noMatch: true };

/** Takes plans in that the server was asked for, but for the lines that the user has touched since. */
export const withSuggestions = (now: LinePlans, asked: LinePlans, suggested: LinePlans): LinePlans => ({
  ...now,
  ...Object.fromEntries(Object.entries(suggested).filter(([lineId]) => now[lineId] === asked[lineId])),
});

/** Lays guessed choices over what was picked, unless something else was picked or chosen since. */
export function withGuesses(now: LinePlans, picked: LinePlans, guesses: readonly LineProductGuess[]): LinePlans {
  const guessed = guesses.flatMap(({ lineId, choice, from, answers, sizeDiffers }): [string, LinePlan][] => {
    const plan = now[lineId];
    if (!plan || plan.choice !== picked[lineId]?.choice) return [];
    return [[lineId, { ...plan, choice: choice ?? {}, from: from ?? {}, answers, sizeDiffers }]];
  });
  return { ...now, ...Object.fromEntries(guessed) };
}

export function withValue(plan: LinePlan, option: string, value: string): LinePlan {
  const { [option]: _guessed, ...from } = plan.from;
  return { ...plan, choice: { ...plan.choice, [option]: value }, from };
}

/** The product that a plan names, while it is among those that were read. */
export const productOf = (plan: LinePlan | undefined, products: readonly Product[]): Product | undefined =>
  products.find(({ _id }) => _id === plan?.productId);

/** What goes to the server for a line; nothing while no product can be put on it. */
export function toApply({ _id: lineId }: LineItem, plan: LinePlan | undefined, products: readonly Product[]) {
  const product = productOf(plan, products);
  if (!plan || !product || isKit(product)) return [];
  const { choice: variant, answers } = plan;
  const wanted: LineToApply = { lineId, productId: product._id, variant, ...(answers && { answers }) };
  return [wanted];
}

/** "✦ Banner, 3 m (check)": a star where the server named it. */
export const planWords = ({ suggested }: LinePlan, { name = "A product" }: Product): string =>
  `${suggested ? "✦ " : ""}${name}${suggested === "maybe" ? " (check)" : ""}`;

/** "900 × 600", "double sided". */
export function lineFacts(line: LineItem): string[] {
  const { width_mm, height_mm, sided } = lineAttributes(line);
  const isLength = (side: unknown) => isNumber(side) && side !== 0;
  return [
    ...(isLength(width_mm) && isLength(height_mm) ? [`${inDigits(width_mm)} × ${inDigits(height_mm)}`] : []),
    ...(typeof sided === "string" && sided ? [`${sided} sided`] : []),
  ];
}
