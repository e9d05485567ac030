/*
 * Gathers each job with its quotes, issued invoices and their payments, and derives from these
 * what was billed, what was offered and how the job turned out. Times become days through `asDay`,
 * while money stays in cents. `jobFacts` does the reading, and the small functions after it work
 * on its result alone.
 */
import type { Day } from "../../../../src/records/time";
import { sum } from "../../../../src/words/sum";
import type { Visit } from "../../../engine/store";
import type { StoredEntity } from "../../entities/rows";
import { entities } from "../../entities/tables";
import type { StoredInvoice } from "../../invoices/rows";
import { invoices, payments } from "../../invoices/tables";
import { hasGoneAhead } from "../../jobs/moving";
import type { Cents } from "../../pricing/cents";
import { amountsOf } from "../../pricing/papers";
import type { StoredQuote } from "../../quotes/rows";
import { quotes } from "../../quotes/tables";
import { asDay } from "./spans";

/** What the figures are counted from: one job with its papers. */
export interface JobFacts {
  job: StoredEntity;
  opened: Day;
  quotes: StoredQuote[];
  /** Issued ones. */
  invoices: (StoredInvoice & { day: Day; value: Cents })[];
  /**
   * Only payments on the invoices above are here. Amounts are as paid, whereas an invoice's
   * `value` is its subtotal.
   */
  payments: { day: Day; amount: Cents }[];
}

/** The jobs of the business, or those of one customer. */
export function jobFacts(visit: Visit, customerId?: string): JobFacts[] {
  const { list } = visit;
  return list(entities, { kind: "project", ...(customerId && { parentId: customerId }) }).map((job) => {
    const [quoted, issued] = [
      list(quotes, { projectId: job._id }),
      list(invoices, { projectId: job._id, status: "open" }),
    ];
    // A job opens with its earliest paper: quoted on the 3rd and invoiced on the 20th, it opened
    // on the 3rd. Without papers `Math.min` would give Infinity, hence the fallback to
    // `changedAt`.
    const starts = [...quoted.map(({ sentAt }) => sentAt), ...issued.map(({ issuedAt = visit.now }) => issuedAt)];
    return {
      job,
      opened: asDay(starts.length ? Math.min(...starts) : job.changedAt),
      quotes: quoted,
      invoices: issued.map((invoice) => ({
        ...invoice,
        day: asDay(invoice.issuedAt ?? visit.now),
        value: amountsOf(invoice).subtotal,
      })),
      payments: issued.flatMap(({ _id }) =>
        list(payments, { invoiceId: _id }).map(({ paidAt = visit.now, amount }) => ({ day: asDay(paidAt), amount })),
      ),
    };
  });
}

export const billed = (facts: Pick<JobFacts, "invoices">): Cents => sum(facts.invoices.map(({ value }) => value));

/** What the customer was last offered. */
export const quotedFor = ({ quotes: offered }: JobFacts): Cents => {
  // Goes by the order in which the quotes were listed, whatever their status; a job without quotes
  // counts as 0.
  const latest = offered.at(-1);
  return latest ? amountsOf(latest).subtotal : 0;
};

/** What was put away with its job waits for nobody. */
export const isLive = ({ job }: JobFacts): boolean => job.status !== "archived";

/**
 * Lost is tested first, so it holds whatever `hasGoneAhead` says of the job.
 */
export const outcomeOf = ({ job }: JobFacts): "won" | "lost" | "waiting" =>
  job.stage === "lost" ? "lost" : hasGoneAhead(job) ? "won" : "waiting";
