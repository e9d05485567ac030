import { table } from "../../engine/table";
import type { StoredProduct } from "./rows";
import { sampleProducts } from "./sample";

/** What the business makes again and again. */
export const products = table<StoredProduct>("product", sampleProducts, (product, { role }) => {
  const { price: _price, ...rest } = product;
  return role.prices ? product : rest;
});
