import { labelFor, str } from "@/records/attributes";
import type { FieldSuggestion } from "@/records/job-suggestions";
import type { JobRecord } from "@/records/jobs";
import { joined } from "@/words/joined";
import { JOB_DATE_KEYS, type JobDateFact } from "../job-fields";

/** What the page shows of a job's attributes in places of their own. */
export const JOB_SHOWN_KEYS: readonly string[] = [
  "job_reference",
  "on_hold",
  "site_address",
  "site",
  "venue",
  "install_address",
  "install_notes",
  "access_notes",
  "loading_dock",
  "install_contact_1",
  "install_contact_1_mobile",
  "install_contact_2",
  "install_contact_2_mobile",
  "item_groups",
];

/** What only those who see the office's dates read and write among the details. */
export const OFFICE_FACTS = [
  { key: "customer_po", label: "Customer PO", asks: "Their PO number" },
  {
    key: "billing_address",
    label: "Bill to",
    asks: "Where the quote and invoice are addressed",
    multiline: true,
    hint: "Leave empty to use the customer's address.",
  },
  { key: "sales_manager", label: "Quoted by", asks: "Who quoted it" },
];

/** The dates that stand in the section "When". */
const WHEN_DATE_KEYS: readonly string[] = JOB_DATE_KEYS.map(({ key }) => key);

/** The dates that stand among the details. */
export const detailDates = (dates: JobDateFact[]): JobDateFact[] =>
  dates.filter(({ key }) => !WHEN_DATE_KEYS.includes(key));

/** The suggestions that have no date to stand under, with what to call them. */
export const looseSuggestions = (suggestions: ReadonlyMap<string, FieldSuggestion>, dates: JobDateFact[]) =>
  [...suggestions.values()]
    .filter(({ field }) => !dates.some(({ key }) => key === field))
    .map((suggestion) => ({ suggestion, label: suggestion.label ?? labelFor(suggestion.field) }));

/** On site a job goes by its name as much as by its reference. */
export function referenceWords({ name, attributes = {} }: JobRecord, officeDates: boolean): string | undefined {
  const reference = str(attributes.job_reference);
  return officeDates ? reference : joined([reference, name], " – ");
}
