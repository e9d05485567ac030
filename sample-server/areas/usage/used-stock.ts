import type { SupplierItem } from "../../../src/records/materials";
import { sum } from "../../../src/words/sum";
import type { Visit } from "../../engine/store";
import { machineUses } from "../equipment/tables";
import { linesOf } from "../lines/job-lines";
import { allStepsOf } from "../routes/line-steps";
import type { StoredUse } from "./rows";
import { materialUses } from "./tables";

type Reader = Pick<Visit, "list">;

/** Of a usual roll, in metres. */
const ROLL_LENGTH = 50;

/** What was used up of something that a supplier sells, the waste included. */
interface Use {
  supplierItemId?: string;
  qty: number;
  unit: string;
}

const amountOf = ({ qty, waste = 0 }: StoredUse): number => qty + waste;

/** What steps tell of, but for what the machines have counted of the same prints. */
const toldBy =
  ({ list }: Reader) =>
  (use: StoredUse): Use => {
    const { stepId, supplier_item_id: supplierItemId, unit } = use;
    const told = sum(list(materialUses, { stepId }).map(amountOf));
    const counted = sum(list(machineUses, { stepId, state: "counted" }).map(({ qty }) => qty));
    return { supplierItemId, qty: told > counted ? amountOf(use) * (1 - counted / told) : 0, unit };
  };

/** How much of what a supplier sells has been used, in what it is counted in. Rolls are used by the square metre. */
export function usedOf({ _id, unit, options }: Pick<SupplierItem, "_id" | "unit" | "options">, reader: Reader): number {
  const roll = (ROLL_LENGTH * Number(options?.width ?? 1370)) / 1000;
  const uses: Use[] = [
    ...reader.list(materialUses, { supplier_item_id: _id }).map(toldBy(reader)),
    ...reader.list(machineUses, { supplierItemId: _id, state: "counted" }),
  ];
  return sum(uses.map((use) => use.qty / (unit === "roll" && use.unit === "sqm" ? roll : 1)));
}

/** What a job has used, as its steps and the machines tell. */
export const usesOn = (jobId: string, reader: Reader): Use[] => [
  ...reader.list(machineUses, { jobId, state: "counted" }),
  ...linesOf(jobId, reader)
    .flatMap(({ _id }) => allStepsOf(_id, reader))
    .flatMap(({ step }) => reader.list(materialUses, { stepId: step._id }).map(toldBy(reader))),
];
