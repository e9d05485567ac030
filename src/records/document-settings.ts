/** A job's fields that a quote or invoice can print, in the order shown. */
export const PAPER_JOB_FIELDS = [
  "name",
  "description",
  "customer",
  "billTo",
  "attention",
  "customerPo",
  "quotedBy",
] as const;
export type PaperJobField = (typeof PAPER_JOB_FIELDS)[number];

/** The papers that it prints on. */
export type PricedPaper = "quote" | "invoice";

/** Which layout quotes and invoices print on, and which of a job's fields. */
export interface DocumentLayouts {
  /** A layout's id; nothing for the standard design. */
  quote?: string;
  invoice?: string;
  saved: { id: string; name: string; from?: string }[];
  /** The papers that each field prints on. */
  jobFields: Partial<Record<PaperJobField, PricedPaper[]>>;
}

export const CARD_BRANDS = [
  { key: "visa", label: "Visa" },
  { key: "mastercard", label: "Mastercard" },
  { key: "amex", label: "AMEX" },
];

/** What invoices say about paying by card. */
export interface CardPayments {
  acceptsCards: boolean;
  /** Keys, in the order in which they were turned on. */
  brands: string[];
  note?: string;
}

export interface JobSheetSetting {
  /** It prints codes that open the job. */
  scanCode: boolean;
}
