import type { PurchaseOrder } from "@/records/purchases";
import { purchaseStatus } from "@/records/status-words";

/** Stands in for what the server leaves out. */
const GAPS = { reference: "Order", supplierName: "Unnamed supplier", lines: [] } satisfies Partial<PurchaseOrder>;

export const wholeOrder = (order: PurchaseOrder): PurchaseOrder => ({
  ...GAPS,
  ...order,
  statusLabel: order.statusLabel ?? purchaseStatus(order.status)?.label ?? order.status,
});

export const wholeOrders = (orders: PurchaseOrder[] | null): PurchaseOrder[] => (orders ?? []).map(wholeOrder);
