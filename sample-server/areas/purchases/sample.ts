/*
 * Builds the sample purchase orders from a compact table, plus one order typed by hand. Each row's
 * items are looked up among the sample items, which supply the descriptions, costs and supplier,
 * and its day numbers become times through the business's `at`. Ids, references and order dates
 * follow from a row's place in the table.
 */
import type { Business } from "../../engine/business";
import { sampleItems } from "../material-types/sample";
import { SUPPLIERS } from "../material-types/sample-material";
import { toCents, toDollars } from "../pricing/cents";
import { costOfOne } from "../usage/plan";
import type { StoredPurchase, StoredPurchaseLine } from "./rows";

/** Job, status, wanted in so many days, and how many of which items. */
type SampleOrder = [job: string | undefined, status: string, wanted: number | undefined, ...items: [string, number][]];

/**
 * Rows are numbered by position: the first is purchase-1 with PO2201, the third purchase-3 with
 * PO2203. A row put in the middle renumbers those after it, so add at the end. A thirtieth row
 * would reach PO2230, which the crane order holds.
 */
const ORDERS: SampleOrder[] = [
  ["job-1042", "ordered", 1, ["item-acm-1", 4], ["item-led-1", 120], ["item-acrylic-1", 2]],
  ["job-1042", "ordered", -2, ["item-cast-vinyl-1", 1]],
  ["job-1042", "received", -4, ["item-corflute-1", 10]],
  ["job-1043", "ordered", -1, ["item-wall-vinyl-1", 6]],
  ["job-1043", "draft", 0, ["item-removable-vinyl-1", 3]],
  ["job-1044", "received", undefined, ["item-banner-1", 2]],
  ["job-1045", "ordered", 2, ["item-mesh-1", 4]],
  ["job-1047", "draft", undefined],
  ["job-1049", "ordered", 4, ["item-corflute-1", 30], ["item-foam-pvc-1", 8]],
  ["job-1053", "cancelled", -9, ["item-aluminium-1", 5]],
  ["job-1053", "ordered", 12, ["item-aluminium-1", 40]],
  ["job-1055", "ordered", 0, ["item-mesh-1", 3], ["item-banner-1", 4]],
  ["job-1082", "draft", 9, ["item-acm-2", 2]],
  [undefined, "draft", undefined, ["item-standoff-1", 100]],
  [undefined, "received", -20, ["item-led-2", 200]],
  [undefined, "ordered", 6, ["item-foamboard-1", 12]],
];

/**
 * Lines with no item behind them. The last has neither quantity nor cost, so it adds nothing to
 * the total: 1180 + 2 × 62.35 = 1304.70.
 */
const TYPED: StoredPurchaseLine[] = [
  {
    description: "Crane with a driver, half a day, with the permit for the footpath",
    quantity: 1,
    unitCostExTax: 1180,
  },
  { description: "Spotters", quantity: 2, unit: "hours", unitCostExTax: 62.35 },
  { description: "Whatever the council wants on top" },
];

export const samplePurchases = ({ at }: Business): StoredPurchase[] => {
  const items = new Map(sampleItems().map((item) => [item._id, item]));
  // An unknown item id gives an empty array, which `flatMap` below drops, so the order simply
  // lacks that line.
  const lineOf = ([id, quantity]: [string, number]): StoredPurchaseLine | [] => {
    const item = items.get(id);
    if (!item) return [];
    const { description, code, unit } = item;
    const unitCostExTax = toDollars(toCents(costOfOne(item)));
    return { description, quantity, unit, code, unitCostExTax, materialTypeId: item.typeId, supplierItemId: id };
  };
  const orders = ORDERS.map(([projectId, status, wanted, ...lines], index): StoredPurchase => {
    // The first item decides the supplier of the whole order. With a supplier id the kept name
    // stays empty, since `nameOnFile` finds it when the order is read; a row without items falls
    // back to the trade supplier's name.
    const first = items.get(lines[0]?.[0] ?? "");
    // Drafts and cancelled orders get no order date.
    const isPlaced = status === "ordered" || status === "received";
    return {
      _id: `purchase-${index + 1}`,
      reference: `PO${2201 + index}`,
      status,
      supplierId: first?.supplierId,
      supplierName: first?.supplierId ? "" : SUPPLIERS.trade.supplierName,
      projectId,
      expectedAt: wanted === undefined ? undefined : at(wanted, "00:00"),
      orderedAt: isPlaced ? at(-6 - index, "10:20") : undefined,
      receivedAt: status === "received" ? at(-3, "07:50") : undefined,
      theirRef: index % 3 ? undefined : `SO-${88_010 + index}`,
      lines: lines.flatMap(lineOf),
      xero: status === "received" ? { sent: true, status: "AUTHORISED" } : undefined,
    };
  });
  const crane: StoredPurchase = {
    _id: "purchase-crane",
    reference: "PO2230",
    status: "ordered",
    supplierName: "Skyhook Rigging",
    projectId: "job-1042",
    expectedAt: at(5, "00:00"),
    orderedAt: at(-2, "16:00"),
    deliverTo: "212 Marrickville Road\nMarrickville NSW 2204",
    note: "Back in from Petersham Road. The awning is lower than it looks.",
    lines: TYPED,
    xero: { error: "The contact Skyhook Rigging is archived." },
  };
  return [crane, ...orders];
};
