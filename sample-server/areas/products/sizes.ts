import { settle } from "../../../src/records/product-choices";
import type { ProductVariant } from "../../../src/records/products";
import type { Makes, StoredProduct } from "./rows";

/** The sizes to choose from. */
export const sizesOf = ({ flow }: StoredProduct): Makes[] =>
  Object.values(flow?.choices ?? {})
    .flatMap((values) => Object.values(values))
    .filter(({ width_mm }) => width_mm);

/** The one that was chosen; nothing where there are none. */
export const chosenSize = ({ flow, options }: StoredProduct, variant?: ProductVariant): Makes | undefined =>
  Object.entries(settle(options, variant))
    .flatMap(([option, value]) => flow?.choices?.[option]?.[value] ?? [])
    .find(({ width_mm }) => width_mm);

export const hasSize = ({ width_mm, height_mm }: Makes, line: Makes): boolean =>
  !!width_mm && width_mm === line.width_mm && height_mm === line.height_mm;
