import { choiceName, cleanChoice } from "../../../src/records/material-picks";
import type { Visit } from "../../engine/store";
import { supplierItems } from "./tables";
import { allMaterials } from "./with-items";

export type NameOfMaterial = (used: {
  material_type_id: string;
  options?: Record<string, string>;
}) => string | undefined;

/** Names the materials that steps bring in: "ACM 3mm White". */
export function materialNames(visit: Pick<Visit, "list">): NameOfMaterial {
  const types = new Map(allMaterials(visit).map((type) => [type._id, type]));
  return ({ material_type_id, options }) => {
    const type = types.get(material_type_id);
    return type && choiceName(type, cleanChoice(type, options));
  };
}

/** Names the stock itself where it is known, else the material: "BANNER PVC 1600". */
export function stockNames(visit: Pick<Visit, "list" | "see">) {
  const nameOf = materialNames(visit);
  return (used: Parameters<NameOfMaterial>[0] & { supplier_item_id?: string }): string | undefined =>
    visit.see(supplierItems, used.supplier_item_id ?? "")?.description ?? nameOf(used);
}
