/*
 * Answers the calls about material used at a step: what to suggest, what was really used, and a
 * change to other stock. Suggestions join the plan from `planOf` with the stock on offer and the
 * latest use of the step's first material. Recording writes `materialUses`, which both later
 * suggestions and a change of stock read back. Changes to records go through `visit.change` with a
 * summary, except where the stock turns out to be the same, which is saved quietly.
 */
import type { LastUse, UsageSuggestion } from "../../../src/records/floor";
import type { usageCalls } from "../../../src/server-calls/usage";
import { joined } from "../../../src/words/joined";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { getLine } from "../lines/job-lines";
import { materialNames, stockNames } from "../material-types/names";
import { supplierItems } from "../material-types/tables";
import { nameOf } from "../orgs/staff";
import { processes } from "../processes/tables";
import type { StoredStep } from "../routes/rows";
import { stepNotes, steps } from "../routes/tables";
import { planOf, stockFor } from "./plan";
import { putBack, spend } from "./spend";
import { materialUses } from "./tables";
import { tellOfStock } from "./tell-of-stock";

export const usageAnswers: Answers<typeof usageCalls> = {
  "usage:suggest": ({ stepId }, visit): UsageSuggestion => {
    const step = visit.get(steps, stepId);
    // Each planned material carries its whole `type`, needed below to find names and stock; it is
    // taken off again before the plan is sent.
    const planned = planOf(step, visit);
    return {
      itemName: getLine(visit, step.itemId).name,
      stepName: visit.get(processes, step.processId).name,
      planned: planned.map(({ type: _type, ...plan }) => plan),
      options: planned.map(({ material_type_id, type }) => ({
        material_type_id,
        typeName: type.name,
        items: stockFor(type).map(({ _id, description, supplierName, code, options, preferred }) => ({
          _id,
          description,
          supplier: supplierName,
          code,
          options,
          preferred,
        })),
      })),
      last: lastUseFor(step, visit),
    };
  },

  "usage:record": ({ stepId, entries, replace }, visit) => {
    const { itemId } = visit.get(steps, stepId);
    // Written as a negation so that `NaN` and a missing number are refused as well as negatives;
    // `qty < 0` would let both through. Zero is a valid answer.
    if (entries.some(({ qty }) => !(qty >= 0))) throw new Refusal(422, "How much was used?");
    visit.change({ entityId: itemId, summary: "Said what was used", kind: "steps" }, (records) => {
      // What is told takes the place of what was only planned, or of all that was noted.
      if (replace) for (const { _id } of records.list(materialUses, { stepId })) records.remove(materialUses, _id);
      else putBack(records, { stepId, source: "estimate" });
      // Runs after the clearing above and within the same change, so that the new entries aren't
      // cleared along with the old ones.
      spend(records, visit, stepId, entries, "floor");
    });
  },

  "usage:changeStock": ({ stepId, reason, materials }, visit) => {
    const { itemId, processId, materials: old } = visit.get(steps, stepId);
    const { name } = visit.get(processes, processId);
    const namesOf = (all: StoredStep["materials"]) => joined(all.map(stockNames(visit)), ", ");
    const lastUse = (material_type_id: string) => visit.list(materialUses, { stepId, material_type_id }).at(-1);
    // Where no stock was chosen, it is what the step has used.
    const onStock = old.map((used) => {
      // The default applies only where the step names no stock itself; if nothing was used either,
      // it stays undefined.
      const { material_type_id, supplier_item_id = lastUse(material_type_id)?.supplier_item_id } = used;
      return { ...used, supplier_item_id };
    });
    // Names are compared and not ids, and the same two texts go into the note below.
    const [now, before] = [namesOf(materials), namesOf(onStock)];
    const take = (records: Writer) => {
      // `planned` keeps the materials from before the first change. A step changed from A to B and
      // then to C still has A there, because `old` is used only while `planned` is unset.
      const { planned = old } = records.get(steps, stepId);
      records.patch(steps, stepId, { materials, planned });
    };
    // That a reprint stays on its stock is no news.
    if (now === before) return visit.quietly(take);
    visit.change({ entityId: itemId, summary: `Changed the stock of ${name}: ${reason}`, kind: "steps" }, (records) => {
      take(records);
      const note = `${now} in place of ${before}. Why: ${reason}`;
      records.add(stepNotes, { stepId, note, by: visit.staff._id, at: visit.now });
    });
    // Reached only when the stock really differs, since the quiet case has returned by now.
    tellOfStock(itemId, reason, visit);
  },
};

/** The last time that anybody used the step's first material. */
function lastUseFor({ materials: [first] }: StoredStep, visit: Visit): LastUse | undefined {
  // Sorted newest first, so the first row is the latest use at whichever step it was noted. A step
  // without materials has no `first`, and the check below then drops whatever the list gave.
  const [last] = visit
    .list(materialUses, { material_type_id: first?.material_type_id })
    .sort((one, other) => other.at - one.at);
  if (!first || !last) return undefined;
  const { material_type_id: materialTypeId, supplier_item_id: supplierItemId, options, batch, at, by, source } = last;
  const stock = supplierItemId ? visit.see(supplierItems, supplierItemId)?.description : undefined;
  const name = materialNames(visit)(last);
  return { materialTypeId, supplierItemId, options, stock, name, batch, at, who: nameOf(by, visit), source };
}
