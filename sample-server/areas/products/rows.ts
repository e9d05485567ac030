import type { LineAttributes } from "../../../src/records/lines";
import type { Product } from "../../../src/records/products";

/** A product as it is kept, with what the lines that are made from it start with. */
export interface StoredProduct extends Product {
  description?: string;
  /** None at the top level. */
  folder?: string;
  /** Of one, in dollars ex GST. */
  price?: number;
  /** Goes up with each change of how it is made, so that lines made before it are known. */
  revision: number;
  makes: Pick<
    LineAttributes,
    "width_mm" | "height_mm" | "sided" | "material" | "material_type_id" | "material_options"
  >;
}
