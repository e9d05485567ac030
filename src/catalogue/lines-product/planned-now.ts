import type { Entity } from "@/records/entities";
import type { LineProductGuess } from "@/records/line-products";
import { isLiveLine, type LineItem, lineAttributes } from "@/records/lines";
import { type LinePlan, type LinePlans, lineFacts, suggestedPlan } from "../line-plans/line-plan";
import { productNow } from "../line-product/product-now";

/** The lines of a job, without parts. */
export const linesToPlan = (items: readonly Entity[]): LineItem[] =>
  items.filter(isLiveLine).filter((line) => lineAttributes(line).item_type !== "part");

/** What a line is to be: its own product with its own choices, until something else is planned. */
export function planNow(line: LineItem, plans: LinePlans): LinePlan | undefined {
  const attributes = lineAttributes(line);
  const { product_id: productId } = attributes;
  const plan = plans[line._id];
  if (plan || typeof productId !== "string") return plan;
  const { variant: choice = {} } = productNow(attributes);
  return { productId, choice, from: Object.fromEntries(Object.keys(choice).map((option) => [option, "line"])) };
}

/** The suggestions that would make lines another product than they are to be. */
export const newSuggestions = (
  guesses: readonly LineProductGuess[],
  lines: readonly LineItem[],
  plans: LinePlans,
): LinePlans =>
  Object.fromEntries(
    guesses.flatMap((guess): [string, LinePlan][] => {
      const line = lines.find(({ _id }) => _id === guess.lineId);
      const isNew = guess.product && line && guess.product.id !== planNow(line, plans)?.productId;
      return isNew ? [[guess.lineId, suggestedPlan(guess)]] : [];
    }),
  );

/** "900 × 600 · double sided · now Banner, 3 m". */
export function aboutLine(line: LineItem): string {
  const { name } = productNow(lineAttributes(line));
  return [...lineFacts(line), ...(name ? [`now ${name}`] : [])].join(" · ");
}
