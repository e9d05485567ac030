/*
 * Finds suppliers among the company entities, both for naming one on an order and for offering a
 * list to pick from. The list is only for roles that see prices.
 */
import type { purchasesCalls } from "../../../src/server-calls/purchases";
import type { Answers } from "../../engine/answers";
import { matches } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { supplierItems } from "../material-types/tables";
import { refuseUnlessPrices } from "../orgs/roles";

/** What a supplier on file is called now. The name kept with an order or item is for one that was only typed. */
export const nameOnFile = (supplierId: string | undefined, { list }: Pick<Visit, "list">): string | undefined =>
  supplierId ? list(entities, { _id: supplierId })[0]?.name : undefined;

export const supplierCalls = {
  "purchases:suppliers": ({ search, limit }, visit) => {
    refuseUnlessPrices(visit);
    // Having at least one item on file is what makes a supplier `recent`; order dates play no
    // part.
    const sold = new Set(visit.list(supplierItems).map(({ supplierId }) => supplierId));
    // Recent suppliers come first, then by name, and the limit is applied after sorting so that it
    // cuts from the end.
    return visit
      .list(entities, { kind: "company" })
      .filter(({ status, tags = [] }) => status !== "archived" && tags.includes("supplier"))
      .filter(({ name }) => !search || matches(search, name))
      .map(({ _id, name }) => ({ _id, name, recent: sold.has(_id), isSupplier: true }))
      .sort((one, other) => Number(other.recent) - Number(one.recent) || one.name.localeCompare(other.name, "en-AU"))
      .slice(0, limit);
  },
} satisfies Partial<Answers<typeof purchasesCalls>>;
