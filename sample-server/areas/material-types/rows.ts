import type { MaterialType, SupplierItem } from "../../../src/records/materials";

export type StoredType = Omit<MaterialType, "items">;

export interface StoredItem extends Omit<SupplierItem, "stockOnHand"> {
  typeId: string;
  /** With all that has been used since: what is on hand follows from it. Null when nobody counts it. */
  stocked?: number | null;
}
