import type { PurchaseLine, PurchaseOrder } from "../../../src/records/purchases";

/** An order as it is kept: its lines without their places, and nothing that follows from other records. */
export interface StoredPurchase
  extends Omit<PurchaseOrder, "statusLabel" | "lines" | "totalExTax" | "firstLine" | "jobNumber" | "jobName"> {
  lines: StoredPurchaseLine[];
}

export type StoredPurchaseLine = Omit<PurchaseLine, "index" | "totalExTax"> & {
  materialTypeId?: string;
  supplierItemId?: string;
};
