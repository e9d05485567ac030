import type { IconName } from "@/platform/icon-name";
import type { JobRecord } from "@/records/jobs";
import type { OwnPaper } from "@/records/paper-layouts";
import type { Instant } from "@/records/time";
import { day, when } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import type { QuoteStanding } from "./quote-standing";

/** A paper that the server draws for a job. */
export interface PaperRow {
  kind: string;
  label: string;
  icon: IconName;
  /** It isn't for those who may not see prices. */
  priced: boolean;
}

const PAPERWORK_ROWS: PaperRow[] = [
  { kind: "quote", label: "Quote", icon: "document-text-outline", priced: true },
  { kind: "job_sheet", label: "Job sheet", icon: "clipboard-outline", priced: false },
  { kind: "packing_list", label: "Packing list", icon: "cube-outline", priced: false },
  { kind: "invoice", label: "Invoice", icon: "receipt-outline", priced: true },
];

/** A job's papers for somebody who may or may not see prices, the business's own ones last. */
export const paperRows = (prices: boolean, own: readonly OwnPaper[] = []): PaperRow[] => [
  ...PAPERWORK_ROWS.filter(({ priced }) => prices || !priced),
  ...own.map(({ id, name }): PaperRow => ({ kind: id, label: name, icon: "document-outline", priced: false })),
];

interface Around {
  job?: JobRecord;
  standing: QuoteStanding;
  addsGst: boolean;
  now: Instant;
}

/** What a paper is for, or how it stands. */
export function aboutPaper({ kind }: PaperRow, { job, standing, addsGst, now }: Around): string {
  switch (kind) {
    case "quote":
      return aboutQuote(job, standing, now);
    case "job_sheet":
      return "For the workshop and the van. No prices on it.";
    case "packing_list":
      return "A sheet for every item to tape to it when it's packed.";
    case "invoice":
      return addsGst ? "The latest bill, with GST and how to pay." : "The latest bill, and how to pay.";
    default:
      return "Your own paperwork. No prices on it.";
  }
}

function aboutQuote(
  job: JobRecord | undefined,
  { latest, draft, asSent, changed }: QuoteStanding,
  now: Instant,
): string {
  if (draft)
    return changed
      ? `Draft ${draft.reference}, and the job has changed since. Not sent yet.`
      : `${draft.reference}: Draft — not sent yet`;
  if (asSent) return `${asSent.reference}, as sent on ${day(asSent.sentAt, now)}`;
  if (latest) return "With the job's new figures. Not sent yet.";
  if (job?.stage === "quote_sent")
    return `${joined(["Sent", when(job.attributes?.quote_sent_at, now)], " ")}, waiting to hear`;
  return job?.stage === "lost" ? "Not taken up" : "With prices, to send to the customer.";
}

/** The name of a paper as a file: "Brightwater Cafe - Shopfront - JP1042 - Quote". */
export const named = (...parts: (string | undefined)[]): string => joined(parts, " - ");
