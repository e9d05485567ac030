import type { MaterialType } from "../../../src/records/materials";
import type { Visit } from "../../engine/store";
import type { StoredType } from "./rows";
import { materialTypes, supplierItems } from "./tables";

type Reader = Pick<Visit, "list">;

/** A material with what suppliers sell as it. */
export const withItems = (type: StoredType, { list }: Reader): MaterialType => ({
  ...type,
  items: list(supplierItems, { typeId: type._id }).map(({ typeId: _typeId, ...item }) => item),
});

export const allMaterials = (reader: Reader): MaterialType[] =>
  reader.list(materialTypes).map((type) => withItems(type, reader));
