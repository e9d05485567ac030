import { settle } from "../../../src/records/product-choices";
import type { OptionValue, ProductVariant } from "../../../src/records/products";
import type { Makes, StoredProduct } from "./rows";

/** The sizes to choose from. */
export const sizesOf = ({ flow }: StoredProduct): Makes[] =>
  Object.values(flow?.choices ?? {})
    .flatMap((values) => Object.values(values))
    .filter(({ width_mm }) => width_mm);

/** The choice that decides on the size, with what a line takes from it. */
const sizeChoice = ({ flow, options }: StoredProduct, variant?: ProductVariant) =>
  Object.entries(settle(options, variant))
    .map(([option, value]) => ({ option, value, makes: flow?.choices?.[option]?.[value] }))
    .find(({ makes }) => makes?.width_mm);

/** The size that was chosen; nothing where there are none. */
export const chosenSize = (product: StoredProduct, variant?: ProductVariant): Makes | undefined =>
  sizeChoice(product, variant)?.makes;

export function sizeValue(product: StoredProduct, variant?: ProductVariant): OptionValue | undefined {
  const choice = sizeChoice(product, variant);
  return product.options?.find(({ key }) => key === choice?.option)?.values?.find(({ key }) => key === choice?.value);
}

export const hasSize = ({ width_mm, height_mm }: Makes, line: Makes): boolean =>
  !!width_mm && width_mm === line.width_mm && height_mm === line.height_mm;

/** It was made in another size than the one chosen, which the product's price isn't for. */
export function hasOtherSize(product: StoredProduct, variant: ProductVariant | undefined, line: Makes): boolean {
  const size = chosenSize(product, variant);
  return !!size && !!line.width_mm && !hasSize(size, line);
}
