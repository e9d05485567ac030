import type { LineAttributes } from "../../../src/records/lines";
import { chosenValues } from "../../../src/records/product-choices";
import type { ProductVariant } from "../../../src/records/products";
import { inPieces, round } from "../lines/prices/money";
import type { StoredProduct } from "./rows";

/** A line as its product's price looks at it. */
export interface OfProduct {
  productId?: string;
  variant?: ProductVariant;
  /** Which item of a kit it is. */
  itemKey?: string;
  /** Whose price it has; none for the standard one. */
  priceVariantId?: string;
}

export const asOfProduct = ({ product_id, variant, product_item, product_instance }: LineAttributes): OfProduct => ({
  productId: product_id,
  variant,
  itemKey: product_item,
  priceVariantId: product_instance?.priceVariantId,
});

/** What so many of a product cost, and what that rests on. `parts` is how many there are of each of its parts. */
export function priceOfProduct(
  { name, price, items, options, parts = [], priceVariants, volumeDiscounts = [] }: StoredProduct,
  { variant, itemKey, priceVariantId }: OfProduct,
  quantity: number,
  counts: Record<string, number> = {},
): { total: number; facts: string[] } | undefined {
  if (itemKey !== undefined) {
    const item = items?.find(({ key }) => key === itemKey);
    return item?.price ? { total: round(item.price * quantity), facts: [name, item.name] } : undefined;
  }
  const chosen = chosenValues(options, variant);
  const level = priceVariants?.find(({ id, amount }) => id === priceVariantId && amount);
  const each = level?.amount ?? chosen.findLast((value) => value.price !== undefined)?.price ?? price;
  const ofParts = parts.reduce((sum, part) => sum + (part.price ?? 0) * (counts[part.key] ?? 0), 0);
  const own = each ? each * quantity : ofParts;
  if (!own) return undefined;
  const added = chosen.reduce((sum, value) => sum + (value.price_delta ?? 0), 0) * quantity;
  const discount = volumeDiscounts
    .filter(({ from }) => from <= quantity)
    .sort((one, other) => other.from - one.from)
    .at(0);
  return {
    total: inPieces((own + added) * (1 - (discount?.percent ?? 0) / 100), quantity),
    facts: [
      name,
      ...chosen.map(({ label }) => label),
      ...(level ? [level.name] : []),
      ...(discount ? [`${discount.percent}% off from ${discount.from}`] : []),
    ],
  };
}

/** The lowest price of one, where its choices change it. */
export function lowestPrice({ price, options = [] }: StoredProduct): number | undefined {
  const values = options.flatMap((option) => option.values ?? []);
  const own = values.flatMap((value) => value.price ?? []);
  const base = own.length ? Math.min(...own) : price;
  if (!base || !(own.length || values.some((value) => value.price_delta))) return undefined;
  const least = options.flatMap((option) =>
    option.values?.length ? Math.min(...option.values.map((value) => value.price_delta ?? 0)) : [],
  );
  return round(least.reduce((sum, delta) => sum + delta, base));
}
