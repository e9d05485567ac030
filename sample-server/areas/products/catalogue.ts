/*
 * Finds products by text and folder for the list, or one by its id, and sends both through
 * `asSent`.
 */
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { matches } from "../../engine/search";
import { asSent } from "./as-sent";
import { products, productsOffered } from "./tables";

/** The products as the business keeps them. */
export const catalogueCalls = {
  "products:list": ({ text, folder, limit }, visit) => {
    // An undefined folder means any folder, while null means just the products that are in none.
    // Only the rows within the limit are passed to `asSent`, after sorting.
    const found = productsOffered(visit)
      .filter((product) => !text || matches(text, product.name, product.description))
      .filter((product) => folder === undefined || (product.folder ?? null) === folder)
      .sort((one, other) => one.name.localeCompare(other.name, "en-AU"));
    return {
      rows: asSent(found.slice(0, limit), visit),
      nextCursor: found.length > limit ? String(limit) : undefined,
    };
  },

  "products:get": ({ productId }, visit) => {
    const product = visit.see(products, productId);
    return (product && asSent([product], visit)[0]) ?? null;
  },
} satisfies Partial<Answers<typeof productsCalls>>;
