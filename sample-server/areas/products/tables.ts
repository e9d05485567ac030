import type { Visit } from "../../engine/store";
import { table } from "../../engine/table";
import type { StoredProduct } from "./rows";
import { sampleProducts } from "./sample/products";

/** What the business makes again and again. */
export const products = table<StoredProduct>("product", sampleProducts, (product, { role }) =>
  role.prices ? product : withoutPrices(product),
);

/** What the business offers. An archived product is only on the lines that had it before. */
export const productsOffered = ({ list }: Pick<Visit, "list">): StoredProduct[] =>
  list(products).filter(({ archived }) => !archived);

const PRICES = ["price", "price_delta", "priceVariants", "volumeDiscounts"];

/** Choices, parts and the items of a kit have prices, too. */
const withoutPrices = (product: StoredProduct): StoredProduct =>
  JSON.parse(JSON.stringify(product, (key, value) => (PRICES.includes(key) ? undefined : value)));
