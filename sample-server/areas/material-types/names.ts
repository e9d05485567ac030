import { choiceName, cleanChoice } from "../../../src/records/material-picks";
import type { Visit } from "../../engine/store";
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
