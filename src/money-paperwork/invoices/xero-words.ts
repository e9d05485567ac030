import type { Invoice } from "@/records/invoices";

type InXero = Pick<Invoice, "status" | "xero" | "madeInXero">;

/** Cancelled in Xero, while it still counts here. */
export const isVoidedThereOnly = ({ status, xero }: InXero): boolean => xero?.status === "VOIDED" && status !== "void";

/** How an invoice stands in Xero. */
export function xeroWords(invoice: InXero): string {
  const { status, xero, madeInXero } = invoice;
  const isVoid = status === "void";
  if (madeInXero)
    return isVoid ? "Made in Xero, and cancelled there" : "Made in Xero. To change it, change it in Xero.";
  switch (xero?.state) {
    case "synced":
      if (isVoidedThereOnly(invoice)) return "Voided in Xero. Cancel it here too, or send it again.";
      if (xero.status === "DRAFT") return "In Xero as a draft, to approve there";
      return isVoid ? "Voided in Xero too" : "In Xero";
    case "waiting":
      return status === "draft" ? "Xero keeps the old one until you issue this again" : "Going to Xero…";
    case "before":
      return "Issued before Xero was connected, so not in Xero";
    default:
      return `Xero didn't take it: ${xero?.error || "no reason given"}`;
  }
}
