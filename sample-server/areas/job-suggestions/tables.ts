/*
 * Holds the sample's suggestions, for whole jobs and for single fields, and finds those that
 * belong to a job. The one about billing needn't be stored: it is built from the job's id whenever
 * the table has none, under an id from which the job can be read again. What the two lookups
 * return are candidates; whether one is really offered is for the rules of its kind to say.
 */
import type { Business } from "../../engine/business";
import type { Visit } from "../../engine/store";
import { table } from "../../engine/table";
import type { StoredFieldSuggestion, StoredSuggestion } from "./rows";

/**
 * Used both to build the id and to take it apart, so the two have to share it.
 */
const INVOICE = "suggestion-invoice-";

/** Nobody has to notice that a job can be billed: that follows from how it is. */
const invoiceOf = (jobId: string): StoredSuggestion => ({ _id: `${INVOICE}${jobId}`, jobId, kind: "ready_to_invoice" });

/** What the assistant proposes for jobs as a whole. */
export const suggestions = table<StoredSuggestion>("suggestion", () => [
  {
    _id: "suggestion-window",
    jobId: "job-1042",
    kind: "close_out",
    lineIds: ["line-1042-3"],
    to: "installed",
  },
  { _id: "suggestion-a-frame", jobId: "job-1042", kind: "behind_product" },
  {
    _id: "suggestion-proofs",
    jobId: "job-1042",
    kind: "proofs_approved",
    detail: "Amira wrote “All good, please go ahead”.",
    fileIds: ["proof-fascia", "proof-menu", "proof-neon"],
  },
  {
    ...invoiceOf("job-1058"),
    detail: "Minh has picked the signs up, and their final invoice isn't made yet.",
  },
  { _id: "suggestion-fete", jobId: "job-1049", kind: "fill_in" },
  { _id: "suggestion-office", jobId: "job-1063", kind: "fill_in" },
  { _id: "suggestion-gate", jobId: "job-1064", kind: "behind_product" },
  {
    _id: "suggestion-honour-board",
    jobId: "job-1062",
    kind: "quote_declined",
    detail: "Beatrix wrote that the club is having the honour board painted by one of its members.",
  },
]);

/**
 * A stored row comes first, because it may carry a detail or what it was hidden for, which a built
 * one lacks. Otherwise "suggestion-invoice-job-1045" is cut after the prefix and gives job-1045.
 * The job itself isn't looked up here, and an id of another form gives undefined.
 */
export const suggestionOf = (id: string, { see }: Pick<Visit, "see">): StoredSuggestion | undefined =>
  see(suggestions, id) ?? (id.startsWith(INVOICE) ? invoiceOf(id.slice(INVOICE.length)) : undefined);

/** All that may be proposed for a job. */
export function suggestionsOn(jobId: string, { list }: Pick<Visit, "list">): StoredSuggestion[] {
  const noticed = list(suggestions, { jobId });
  // Keeps the billing suggestion from appearing twice. In the sample, job-1058 has a stored one
  // and gets just that, while job-1049 gets its stored "fill_in" followed by a built one.
  return noticed.some(({ kind }) => kind === "ready_to_invoice") ? noticed : [...noticed, invoiceOf(jobId)];
}

/** What it has read in the mail for single fields. */
export const fieldSuggestions = table<StoredFieldSuggestion>("field-suggestion", ({ at, day }: Business) => [
  {
    _id: "field-suggestion-visit",
    jobId: "job-1042",
    field: "site_visit_at",
    label: "Site visit",
    type: "datetime",
    value: new Date(at(2, "09:30")).toISOString(),
    from: "Amira Haddad",
    quote: "Could somebody come by once more on the morning before the long weekend? Half past nine suits us.",
  },
  {
    _id: "field-suggestion-opening",
    jobId: "job-1042",
    field: "event_date",
    label: "Opening night",
    type: "date",
    value: day(9),
    from: "Jack Sorensen",
    excerpt: "We open the doors at six and would love to have the neon on by then.",
  },
  {
    _id: "field-suggestion-po",
    jobId: "job-1047",
    field: "customer_po",
    value: "LUNA-2231",
    from: "Luna Dental",
    quote: "Please put LUNA-2231 on the invoice.",
  },
  {
    _id: "field-suggestion-parking",
    jobId: "job-1055",
    field: "parking",
    label: "Parking",
    value: "Behind Gate 4 until 10 am, after that only in the street beside the old grandstand",
  },
]);
