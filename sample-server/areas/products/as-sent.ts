/*
 * Turns stored products into what the app gets, leaving out three stored fields and adding the
 * lowest price and the number of uses.
 */
import type { Product } from "../../../src/records/products";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { lowestPrice } from "./price";
import type { StoredProduct } from "./rows";

/** Products as the app gets them, with what follows from other records. */
export function asSent(some: StoredProduct[], visit: Visit): Product[] {
  // Counted once for the whole list, not again for each product.
  const jobs = jobsByProduct(visit);
  return some.map((product) => {
    const { revision: _revision, earlierFlow: _earlier, archived: _archived, ...shown } = product;
    return {
      ...shown,
      price: product.price ?? null,
      priceFrom: lowestPrice(product) ?? null,
      usedOn: jobs.get(product._id)?.size ?? 0,
    };
  });
}

function jobsByProduct({ list }: Visit): Map<string, Set<string>> {
  const jobs = new Map<string, Set<string>>();
  for (const { attributes, parentId = "" } of list(entities, { kind: "item" })) {
    const id = attributes?.product_id;
    // A set of parents, so a product on three lines of one job counts once.
    if (typeof id === "string") jobs.set(id, (jobs.get(id) ?? new Set()).add(parentId));
  }
  return jobs;
}
