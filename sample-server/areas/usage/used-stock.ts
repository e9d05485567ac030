import type { SupplierItem } from "../../../src/records/materials";
import { sum } from "../../../src/words/sum";
import type { Visit } from "../../engine/store";
import { machineUses } from "../equipment/tables";
import type { StoredUse } from "./rows";
import { materialUses } from "./tables";

/** Of a usual roll, in metres. */
const ROLL_LENGTH = 50;

/** How much of what a supplier sells has been used, in what it is counted in. Rolls are used by the square metre. */
export function usedOf(
  { _id, unit, options }: Pick<SupplierItem, "_id" | "unit" | "options">,
  { list }: Pick<Visit, "list">,
): number {
  const roll = (ROLL_LENGTH * Number(options?.width ?? 1370)) / 1000;
  const uses: Pick<StoredUse, "qty" | "unit" | "waste">[] = [
    ...list(materialUses, { supplier_item_id: _id }),
    ...list(machineUses, { supplierItemId: _id, state: "counted" }),
  ];
  return sum(uses.map((use) => (use.qty + (use.waste ?? 0)) / (unit === "roll" && use.unit === "sqm" ? roll : 1)));
}
