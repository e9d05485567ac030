import type { Instant } from "./time";

/** A company that the business can order from. */
export interface Supplier {
  _id: string;
  name: string;
  /** It was ordered from lately. */
  recent: boolean;
  /** It is marked as a supplier. */
  isSupplier: boolean;
}

/** One line of an order. Money is in dollars ex GST. */
export interface PurchaseLine {
  /** Its place on the order, by which it is removed. */
  index: number;
  description: string;
  quantity?: number;
  unit?: string;
  unitCostExTax?: number;
  /** The supplier's own code. */
  code?: string;
  totalExTax?: number;
}

/** Where an order's bill is in Xero. */
interface XeroBillSync {
  sent?: boolean;
  /** Xero's own word for it: "DRAFT" while it waits to be approved there. */
  status?: string;
  error?: string;
}

/** How many orders there are in each status. */
export type PurchaseCounts = Record<string, { count: number }>;

/** Whom an order was e-mailed to. */
export interface PurchaseSent {
  reference: string;
  to: string[];
  cc: string[];
  from: string;
  /** Sending it has placed it. */
  placed: boolean;
}

/** What the business orders from a supplier, for one job as a rule. */
export interface PurchaseOrder {
  _id: string;
  reference: string;
  /** A key of `PURCHASE_STATUSES`. */
  status: string;
  statusLabel: string;
  /** Missing where the supplier was typed by name. */
  supplierId?: string;
  supplierName: string;
  projectId?: string;
  jobNumber?: number;
  jobName?: string;
  theirRef?: string;
  deliverTo?: string;
  note?: string;
  /** The midnight that the wanted day begins with. */
  expectedAt?: Instant;
  orderedAt?: Instant;
  receivedAt?: Instant;
  lines: PurchaseLine[];
  /** Missing for those who may not see prices. */
  totalExTax?: number;
  /** Its first line in words, for lists. */
  firstLine?: string;
  xero?: XeroBillSync;
}
