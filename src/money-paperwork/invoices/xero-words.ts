import type { Invoice, XeroSync } from "@/records/invoices";

type InXero = Pick<Invoice, "status" | "xero" | "madeInXero">;

/** Cancelled in Xero, while it still counts here. */
export const isVoidedThereOnly = ({ status, xero }: InXero): boolean => xero?.status === "VOIDED" && status !== "void";

const XERO_SYNC_STATES: Record<XeroSync["state"], (invoice: InXero) => string> = {
  off: () => "",
  synced: (invoice) => {
    if (isVoidedThereOnly(invoice)) return "Voided in Xero. Cancel it here too, or send it again.";
    if (invoice.xero?.status === "DRAFT") return "In Xero as a draft, to approve there";
    return invoice.status === "void" ? "Voided in Xero too" : "In Xero";
  },
  waiting: ({ status }) =>
    status === "draft" ? "Xero keeps the old one until you issue this again" : "Going to Xero…",
  before: () => "Issued before Xero was connected, so not in Xero",
  failed: ({ xero }) => `Xero didn't take it: ${xero?.error || "no reason given"}`,
};

/** How an invoice stands in Xero. */
export function xeroWords(invoice: InXero): string {
  const { status, xero, madeInXero } = invoice;
  if (madeInXero)
    return status === "void" ? "Made in Xero, and cancelled there" : "Made in Xero. To change it, change it in Xero.";
  return (XERO_SYNC_STATES[xero?.state ?? "failed"] ?? XERO_SYNC_STATES.failed)(invoice);
}
