import { midnightHere } from "@/records/kept-days";
import type { PurchaseLine, PurchaseOrder } from "@/records/purchases";
import type { Instant } from "@/records/time";
import { day, money } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

type Wanted = Pick<PurchaseOrder, "status" | "expectedAt">;

/** The day that an order is wanted by. */
export const wantedAt = ({ expectedAt }: Pick<PurchaseOrder, "expectedAt">): Instant | undefined =>
  expectedAt && midnightHere(expectedAt);

/** Whether an order that was placed should have come before today. */
export function overdue(order: Wanted, today: Instant): boolean {
  const at = wantedAt(order);
  return order.status === "ordered" && at !== undefined && at < today;
}

/** "due Thu 5 Mar", "late, wanted Tue 3 Mar"; nothing once it has come or was cancelled. */
export function wantedWords(order: Wanted, today: Instant): string | undefined {
  const { status } = order;
  const at = wantedAt(order);
  if (at === undefined || status === "cancelled" || status === "received") return undefined;
  return `${overdue(order, today) ? "late, wanted" : "due"} ${day(at, today)}`;
}

/** "4 sheets × ACM 3mm White". */
export function lineWords({ quantity, unit, description = "item" }: PurchaseLine): string {
  return quantity ? `${joined([inDigits(quantity), unit], " ")} × ${description}` : description;
}

/** What is on an order, in a few words. */
export function whatIsOn({ lines }: Pick<PurchaseOrder, "lines">): string {
  const [first, ...others] = lines;
  if (!first) return "Nothing on it yet";
  return others.length ? `${lineWords(first)}, and ${others.length} more` : lineWords(first);
}

/** How many, what each costs and the supplier's code. */
export function lineFacts({ quantity, unit, unitCostExTax, code }: PurchaseLine): string {
  const count = quantity && joined([inDigits(quantity), unit], " ");
  const cost = unitCostExTax != null && `${money(unitCostExTax, true)} each`;
  return joined([count, cost, code]);
}
