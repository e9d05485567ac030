import { table } from "../../engine/table";
import type { StoredProduct } from "./rows";
import { sampleProducts } from "./sample/products";

/** What the business makes again and again. */
export const products = table<StoredProduct>("product", sampleProducts, (product, { role }) =>
  role.prices ? product : withoutPrices(product),
);

const PRICES = ["price", "price_delta", "priceVariants", "volumeDiscounts"];

/** Choices, parts and the items of a kit have prices, too. */
const withoutPrices = (product: StoredProduct): StoredProduct =>
  JSON.parse(JSON.stringify(product, (key, value) => (PRICES.includes(key) ? undefined : value)));
