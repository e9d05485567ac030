import type { MaterialType, SupplierItem } from "../../../src/records/materials";

export type StoredType = Omit<MaterialType, "items">;
export type StoredItem = SupplierItem & { typeId: string };
