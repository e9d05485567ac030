import type { PlannedMaterial } from "../../../src/records/floor";
import { fitsOptions } from "../../../src/records/material-picks";
import type { MaterialType, SupplierItem } from "../../../src/records/materials";
import type { Visit } from "../../engine/store";
import { getLine } from "../lines/job-lines";
import { areaOf } from "../lines/prices/made-price";
import { materialNames } from "../material-types/names";
import { materialTypes } from "../material-types/tables";
import { withItems } from "../material-types/with-items";
import type { StoredStep } from "../routes/rows";
import { piecesAt } from "../routes/ticks";

type Reader = Pick<Visit, "get" | "list">;

/** Of a usual sheet, in square metres. */
export const SHEET = 2.44 * 1.22;

/** What the supplier charges for one of it: for a square metre, where it is counted so. */
export const costOfOne = ({ costSqm = 0, costEach, unit }: SupplierItem, countedIn = unit): number =>
  countedIn === "sqm" ? costSqm : (costEach ?? costSqm * SHEET);

/** What all pieces of a step need of a material: whole sheets, square metres off the roll, or so many. */
function amountOf({ basis }: Pick<MaterialType, "basis">, area: number, count: number) {
  if (basis === "sheet") return { qty: Math.max(1, Math.ceil((area * count) / SHEET)), unit: "sheet" };
  if (basis === "roll") return { qty: Math.round(area * count * 10) / 10, unit: "sqm" };
  return { qty: count, unit: "each" };
}

/** What there is to buy of a material in these options. */
export const stockFor = ({ items }: MaterialType, options: Record<string, string> = {}): SupplierItem[] =>
  items.filter((item) => !item.archived && fitsOptions(item, options));

interface Planned extends PlannedMaterial {
  type: MaterialType;
}

/** What a step is to use. */
export function planOf(step: StoredStep, reader: Reader): Planned[] {
  const count = piecesAt(step, reader);
  const nameOf = materialNames(reader);
  const area = areaOf(getLine(reader, step.itemId).attributes ?? {}) ?? 1;
  return step.materials.map(({ material_type_id, options, supplier_item_id }) => {
    const type = withItems(reader.get(materialTypes, material_type_id), reader);
    const name = nameOf({ material_type_id, options });
    return { material_type_id, name, options, supplier_item_id, type, ...amountOf(type, area, count) };
  });
}
