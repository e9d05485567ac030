/*
 * Puts a product on a job as one or more lines, with their parts, steps and prices. Both showing a
 * price and adding for real run `addProduct`, the first in a try-out and the second in a recorded
 * change, so the two can't work out a price differently. `addProduct` takes the planned lines,
 * stores each through `addPlanned`, prices it and at the end has the job's lines placed. Parts can
 * also be added by name to a line that is already there.
 */
import { nameOnJob, resolve } from "../../../src/records/product-choices";
import { isKit, type Product } from "../../../src/records/products";
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { beginAiPrice } from "../ai-prices/work";
import { entities } from "../entities/tables";
import { groupsOf } from "../item-groups/answers";
import { addPart, place } from "../lines/adding";
import { getLine, type StoredLine, setOnLine } from "../lines/job-lines";
import { pricedAt } from "../lines/prices/made-price";
import { priceLine } from "../lines/prices/price-lines";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { usualLevelId } from "../price-variants/answers";
import { writeSteps } from "../routes/edit-steps";
import { type PlannedLine, plannedLines, type Wanted } from "./planned-lines";
import { products } from "./tables";

/** Putting a product on a job. */
export const addingCalls = {
  // It is added, looked at and taken back, so that what is shown is what will stand on the job.
  "products:priceToAdd": ({ jobId, productId, ...wanted }, visit) =>
    visit.tryOut((records) => {
      const { name, lines } = addProduct(records, visit, jobId, productId, wanted);
      const total = lines.reduce((sum, { attributes }) => sum + (attributes?.line_total ?? 0), 0);
      // A total of 0 is sent as no total, just as for a role that doesn't see prices. Lines that
      // have no total yet count as 0 in the sum.
      return { total: visit.role.prices && total ? total : undefined, lineName: name };
    }),

  "products:addToJob": ({ jobId, productId, ...wanted }, visit) => {
    refuseUnlessRunsJobs(visit, "to add products");
    // The summary needs the name before the change begins, so it is worked out here and once more
    // in `addProduct`, by the same function.
    const name = nameOf(visit.get(products, productId), wanted);
    visit.change({ entityId: jobId, summary: `Added ${name}`, kind: "added" }, (records) => {
      addProduct(records, visit, jobId, productId, wanted);
    });
  },

  "products:addPart": ({ itemId, name }, visit) => {
    refuseUnlessRunsJobs(visit, "to add parts");
    // A name of nothing but spaces becomes empty and is refused like a missing one, before any
    // change starts.
    const partName = name?.trim();
    if (!partName) throw new Refusal(422, "Say what the part is.");
    const line = getLine(visit, itemId);
    visit.change({ entityId: itemId, summary: `Added ${partName} to ${line.name}`, kind: "added" }, (records) =>
      addPart(records, visit, line, { name: partName }),
    );
  },
} satisfies Partial<Answers<typeof productsCalls>>;

interface ToAdd extends Wanted {
  name?: string;
  /** Typed for the line. */
  total?: number;
  /**
   * Left out, the usual level for the job is looked up; null means no level at all, so the two
   * must not be merged on the way.
   */
  priceVariantId?: string | null;
}

/** Without a name of its own, a line is called as its choices say. */
const nameOf = (product: Product, { name, variant }: ToAdd): string =>
  name?.trim() || nameOnJob(product.name, resolve(product, variant).label);

/** Puts the lines of a product on a job, those of a kit in a group of their own, and prices them. */
function addProduct(
  records: Writer,
  visit: Visit,
  jobId: string,
  productId: string,
  { name: given, total, priceVariantId, ...wanted }: ToAdd,
): { name: string; lines: StoredLine[] } {
  const product = records.get(products, productId);
  const planned = plannedLines(product, wanted, records);
  if (!planned.length) throw new Refusal(422, "Leave at least one item in.");
  const name = nameOf(product, { name: given, ...wanted });
  const level = priceVariantId === undefined ? usualLevelId(product, jobId, records) : priceVariantId;
  // The lines of a kit keep their own names and share this group; for any other product the lines
  // take the name worked out above and get no group.
  const group_key = isKit(product) ? addGroup(records, visit, jobId, name) : undefined;
  const lines = planned.map((line) => {
    const named = isKit(product) ? line : { ...line, name };
    // Spread after the planned attributes, so these win over anything of the same name there.
    const shared = { group_key, product_instance: level ? { priceVariantId: level } : undefined };
    const { _id } = addPlanned(records, visit, jobId, { ...named, attributes: { ...line.attributes, ...shared } });
    // Read again because `addPlanned` returns the line as it was first made, while pricing needs
    // the attributes written since. A typed total goes before a worked out one, and an AI price is
    // begun only when `priceLine` gives undefined.
    const added = getLine(records, _id);
    if (total !== undefined) setOnLine(records, visit.now, _id, pricedAt(total, "typed", added));
    else if (priceLine(records, visit, added) === undefined) beginAiPrice(records, visit, added);
    return getLine(records, _id);
  });
  place(records, visit, jobId);
  return { name, lines };
}

/** A line with its parts and steps, without a price yet. */
export function addPlanned(records: Writer, visit: Visit, parentId: string, planned: PlannedLine): StoredLine {
  // The line is stored before its attributes are set and before its parts, which name its id as
  // their parent. Parts are planned lines too, so the same function adds them, to whatever depth
  // they go.
  const { name, notes, attributes, steps, parts } = planned;
  const line: StoredLine = {
    _id: records.newId("line"),
    kind: "item",
    name,
    notes,
    parentId,
    changedAt: visit.now,
  };
  records.add(entities, line);
  setOnLine(records, visit.now, line._id, attributes);
  for (const part of parts) addPlanned(records, visit, line._id, part);
  writeSteps(records, visit, line._id, steps);
  return line;
}

function addGroup({ get, newId, patch }: Writer, { now }: Visit, jobId: string, name: string): string {
  const { attributes } = get(entities, jobId);
  const key = newId("group");
  // The new group goes behind the existing ones. Its key is new each time, so adding the same kit
  // twice gives two groups with the same name.
  const item_groups = [...groupsOf(attributes), { key, name }];
  patch(entities, jobId, { attributes: { ...attributes, item_groups }, changedAt: now });
  return key;
}
