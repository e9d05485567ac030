import type { Entity } from "@/records/entities";
import { linesWithoutProduct, pricesWaiting } from "@/records/line-prices";
import type { LineProductGuess } from "@/records/line-products";
import { isLiveLine, type LineItem, lineAttributes } from "@/records/lines";
import { isKit, type Product } from "@/records/products";
import { type LinePlan, type LinePlans, pickedPlan, suggestedPlan } from "../line-plans/line-plan";

interface Asked {
  items: readonly Entity[];
  products: readonly Product[];
  seesPrices: boolean;
  /** The ids of the only lines that it is about. Whoever names a line wants to see it, whatever it is. */
  only?: readonly string[];
}

export type WaitingLine = ReturnType<typeof pricesWaiting>[number];

/** A job's lines that have no product, and those whose AI price waits for somebody to look at it. */
export function toFillIn({ items, products, seesPrices, only }: Asked): { lines: LineItem[]; prices: WaitingLine[] } {
  const all = items.filter(isLiveLine);
  const named = only ? all.filter(({ _id }) => only.includes(_id)) : all;
  const isOpen = (line: LineItem) => {
    const { product_id, item_type } = lineAttributes(line);
    return !product_id && item_type !== "part";
  };
  return {
    lines: only ? named.filter(isOpen) : products.length ? linesWithoutProduct(all) : [],
    prices: seesPrices ? pricesWaiting(named) : [],
  };
}

/** What the server has matched earlier, for lines that are still called the same. */
export const startPlans = (lines: readonly LineItem[], products: readonly Product[]): LinePlans =>
  Object.fromEntries(
    lines.flatMap((line): [string, LinePlan][] => {
      const { productId, name, sure } = lineAttributes(line).product_match ?? {};
      const product = productId && name === line.name && products.find(({ _id }) => _id === productId);
      if (!product) return [];
      return [
        [line._id, { ...pickedPlan(productId), suggested: sure ? "sure" : "maybe", on: !!sure && !isKit(product) }],
      ];
    }),
  );

/** What the server suggests; what it is sure of is ticked. */
export const suggestedPlans = (guesses: readonly LineProductGuess[]): LinePlans =>
  Object.fromEntries(
    guesses.map((guess) => [
      guess.lineId,
      { ...suggestedPlan(guess), on: !!guess.sure && !!guess.product && !guess.product.kit },
    ]),
  );
