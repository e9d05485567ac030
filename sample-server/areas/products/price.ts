import type { LineAttributes } from "../../../src/records/lines";
import { chosenValues } from "../../../src/records/product-choices";
import type { OptionValue, ProductVariant } from "../../../src/records/products";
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

/** The price that the customer has for themselves. */
export const levelOf = ({ priceVariants }: StoredProduct, { priceVariantId }: OfProduct) =>
  priceVariants?.find(({ id, amount }) => id === priceVariantId && amount);

/** The choice whose own price stands for the product's. */
export const pricedValue = (chosen: OptionValue[]) => chosen.findLast(({ price }) => price !== undefined);

const addedBy = (chosen: OptionValue[]): number => chosen.reduce((sum, { price_delta }) => sum + (price_delta ?? 0), 0);

/** What the price of one is changed by. An item of a kit costs what it says. */
export function termsOf(
  { options, volumeDiscounts = [] }: StoredProduct,
  { variant, itemKey }: OfProduct,
  quantity: number,
) {
  const isItem = itemKey !== undefined;
  const chosen = isItem ? [] : chosenValues(options, variant);
  const discount = volumeDiscounts
    .filter(({ from }) => !isItem && from <= quantity)
    .sort((one, other) => other.from - one.from)
    .at(0);
  return { chosen, added: addedBy(chosen), discount, share: 1 - (discount?.percent ?? 0) / 100 };
}

/** What so many of a product cost, and what that rests on. `parts` is how many there are of each of its parts. */
export function priceOfProduct(
  product: StoredProduct,
  made: OfProduct,
  quantity: number,
  counts: Record<string, number> = {},
): { total: number; facts: string[] } | undefined {
  const { name, price, items, parts = [] } = product;
  if (made.itemKey !== undefined) {
    const item = items?.find(({ key }) => key === made.itemKey);
    return item?.price ? { total: round(item.price * quantity), facts: [name, item.name] } : undefined;
  }
  const { chosen, added, discount, share } = termsOf(product, made, quantity);
  const level = levelOf(product, made);
  const each = level?.amount ?? pricedValue(chosen)?.price ?? price;
  const ofParts = parts.reduce((sum, part) => sum + (part.price ?? 0) * (counts[part.key] ?? 0), 0);
  const own = each ? each * quantity : ofParts;
  if (!own) return undefined;
  return {
    total: inPieces((own + added * quantity) * share, quantity),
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
  const choices = options.reduce<OptionValue[][]>(
    (all, { values }) => (values?.length ? all.flatMap((chosen) => values.map((value) => [...chosen, value])) : all),
    [[]],
  );
  const prices = choices.flatMap((chosen) => {
    const own = pricedValue(chosen)?.price ?? price;
    return own ? round(own + addedBy(chosen)) : [];
  });
  return prices.some((one) => one !== price) ? Math.min(...prices) : undefined;
}
