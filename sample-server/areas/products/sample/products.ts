import type { LineAttributes } from "../../../../src/records/lines";
import { choiceLabel, chosenValues, settle } from "../../../../src/records/product-choices";
import type { ProductVariant } from "../../../../src/records/products";
import type { Business } from "../../../engine/business";
import type { StoredProduct } from "../rows";
import { toProduct } from "./build";
import { EVENTS } from "./events";
import { EVERYDAY } from "./everyday";
import { OUTDOORS } from "./outdoors";

const PRODUCTS = [...EVERYDAY, ...EVENTS, ...OUTDOORS].map(toProduct);

/** How many the large business has, these among them. */
const MANY = 2000;

/** The same over and over, under names and in folders of their own. */
const manyProducts = (): StoredProduct[] =>
  Array.from({ length: MANY - PRODUCTS.length }, (_, n) => {
    const product = PRODUCTS[n % PRODUCTS.length] as StoredProduct;
    const series = 2 + Math.floor(n / PRODUCTS.length);
    return {
      ...product,
      _id: `${product._id}-${series}`,
      name: `${product.name}, series ${series}`,
      suggested: undefined,
    };
  });

export const sampleProducts = ({ size }: Business): StoredProduct[] => [
  ...PRODUCTS,
  ...(size === "large" ? manyProducts() : []),
];

export function sampleProduct(id = ""): StoredProduct {
  const product = PRODUCTS.find(({ _id }) => _id === id);
  if (!product) throw new Error(`There is no sample product "${id}".`);
  return product;
}

/** What a sample line that was made from a product says of it. */
export function madeFrom(key: string, given?: ProductVariant): LineAttributes {
  const { _id, name, options = [], revision } = sampleProduct(`product-${key}`);
  return {
    product_id: _id,
    product_name: name,
    product_revision: revision,
    price_source: "product",
    ...(options.length && {
      variant: settle(options, given),
      variant_label: choiceLabel(chosenValues(options, given)),
    }),
  };
}
