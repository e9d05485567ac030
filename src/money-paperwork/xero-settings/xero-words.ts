import type { Instant } from "@/records/time";
import type { XeroChoices, XeroCode, XeroStatus } from "@/records/xero";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { day } from "@/screen-kit/words";
import type { AnswerOf } from "@/server-calls/all-calls";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

/** Where invoices are made and numbered. */
export const INVOICES_IN = [
  {
    key: "zovri",
    title: "In Zovri",
    detail: "Zovri makes and numbers your invoices (JI21284) and puts them in Xero.",
  },
  {
    key: "xero",
    title: "In Xero",
    detail:
      "Xero numbers your invoices. Ones you issue in Zovri go to Xero and take its number; ones made in Xero show on their job here.",
  },
] as const;

export const invoicesIn = (key?: string) => INVOICES_IN.find((one) => one.key === key) ?? INVOICES_IN[0];

export type CodeSetting = "salesAccount" | "taxType" | "paymentAccount" | "purchaseAccount" | "purchaseTaxType";

interface CodeRow {
  title: string;
  from: keyof XeroChoices;
  /** What the row says while nothing is set; for payments that is a choice of its own. */
  unset: string;
}

export const CODE_ROWS: Record<CodeSetting, CodeRow> = {
  salesAccount: { title: "Sales go to", from: "sales", unset: "Not set" },
  taxType: { title: "GST on sales", from: "salesTax", unset: "Not set" },
  paymentAccount: {
    title: "Payments you record in Zovri go to",
    from: "bank",
    unset: "Stay in Zovri (mark them paid in Xero)",
  },
  purchaseAccount: { title: "Bills go to", from: "purchases", unset: "Not set" },
  purchaseTaxType: { title: "GST on bills", from: "purchaseTax", unset: "Not set" },
};

export const codeWords = (code: string | undefined, codes: readonly XeroCode[], unset: string): string =>
  code ? (codes.find((one) => one.code === code)?.name ?? code) : unset;

/** The accounts or taxes to pick from. A code that Xero no longer lists stays on offer while it is set. */
export function codeOptions(
  setting: CodeSetting,
  code: string | undefined,
  codes: readonly XeroCode[],
): ChooserOption[] {
  const listed = codes.map((one) => ({ key: one.code, label: one.name, current: one.code === code }));
  const lost = code && !codes.some((one) => one.code === code) ? [{ key: code, label: code, current: true }] : [];
  const stay = setting === "paymentAccount" ? [{ key: "", label: CODE_ROWS[setting].unset, current: !code }] : [];
  return [...stay, ...lost, ...listed];
}

/** What a sync has done. */
export function syncWords({ sent, bills, changed, failed }: AnswerOf<"xero:syncNow">): string {
  const parts = [
    sent && `${sent} sent to Xero`,
    bills && `${bills} bills sent`,
    changed && `${changed} payments read back`,
    failed && `${failed} Xero refused`,
  ].filter(Boolean);
  return parts.join(", ") || "Zovri and Xero agree. Nothing to send.";
}

export const sentAndRead = ({ invoicesSent = 0, lastReadAt }: XeroStatus, now: Instant) => ({
  title: `${counted(invoicesSent, "invoice")} in Xero`,
  subtitle: `Payments last read from Xero ${lastReadAt ? day(lastReadAt, now) : "not yet"}`,
});

type Unmatched = NonNullable<XeroStatus["unmatched"]>[number];

export const unmatchedWords = ({ customer, reference, total }: Unmatched): string =>
  joined([customer, reference && `Ref ${reference}`, total !== undefined && `$${total.toFixed(2)}`]);
