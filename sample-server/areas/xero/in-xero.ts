import type { XeroSync } from "../../../src/records/invoices";
import type { Visit } from "../../engine/store";
import type { StoredInvoice } from "../invoices/rows";
import { invoices } from "../invoices/tables";
import type { StoredPurchase } from "../purchases/rows";
import { LINK, xeroLinks } from "./tables";

type Reader = Pick<Visit, "get">;

const settingsOf = ({ get }: Reader) => {
  const { connected, settings = {} } = get(xeroLinks, LINK);
  return connected ? settings : undefined;
};

/** How an invoice stands in Xero once it has that status here. What is issued gets there at once. */
export function invoiceInXero(
  { xero }: StoredInvoice,
  status: StoredInvoice["status"],
  reader: Reader,
): XeroSync | undefined {
  const settings = settingsOf(reader);
  if (!settings) return xero;
  const { url, status: there } = xero ?? {};
  if (status === "open")
    return { state: "synced", status: settings.invoiceStatus === "AUTHORISED" ? "AUTHORISED" : "DRAFT", url };
  // One that never got there, or no longer counts there.
  if (!there || there === "VOIDED") return there && status === "void" ? xero : undefined;
  return status === "void" ? { state: "synced", status: "VOIDED", url } : { state: "waiting", status: there, url };
}

/** What an invoice is called once it is issued: where Xero numbers them, a new one takes its next number. */
export function issuedReference(
  { reference, issuedAt }: StoredInvoice,
  { get, list }: Pick<Visit, "get" | "list">,
): string {
  if (issuedAt || settingsOf({ get })?.invoicesIn !== "xero") return reference;
  const there = (get(xeroLinks, LINK).unmatched ?? []).map(({ number = "" }) => number);
  const all = [...there, ...list(invoices).map((invoice) => invoice.reference)];
  const last = Math.max(0, ...all.map((one) => Number(/^INV-(\d+)$/.exec(one)?.[1] ?? 0)));
  return `INV-${String(last + 1).padStart(4, "0")}`;
}

/** An order that has arrived becomes a draft bill there, where the business wants that. */
export const billInXero = ({ xero }: StoredPurchase, reader: Reader): StoredPurchase["xero"] =>
  settingsOf(reader)?.bills && !xero?.sent ? { sent: true, status: "DRAFT" } : xero;
