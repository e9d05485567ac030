/*
 * Works out what stands open at the moment of the visit, whatever span the report is about. One
 * part values the live jobs that are still to be invoiced or have a quote out, and spreads them
 * over the coming months. The other goes through the invoices with something left to pay. Amounts
 * stay in cents until they are summed.
 */
import { addMonths } from "date-fns/addMonths";
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { startOfMonth } from "date-fns/startOfMonth";
import type { AnalyticsReport, WorkInHand } from "../../../../src/records/analytics";
import { sum } from "../../../../src/words/sum";
import type { Visit } from "../../../engine/store";
import { mailedTo } from "../../documents/addressees";
import { worthOf } from "../../entities/jobs";
import { owingOf } from "../../invoices/reads";
import { toCents, toDollars } from "../../pricing/cents";
import { billed, isLive, type JobFacts } from "./facts";
import { asMonth } from "./spans";

/**
 * The current month is the first of them, so in November they run to February. Work due later is
 * in the totals but in none of the months.
 */
const MONTHS_AHEAD = 4;

/** Work that is won or quoted and not invoiced yet. */
export function inHand(all: JobFacts[], visit: Visit): WorkInHand {
  const { now } = visit;
  // Brought to cents because billed counts in cents and is taken off it below.
  const worth = ({ job }: JobFacts) => toCents(worthOf(job, visit));
  const facts = all.filter(isLive);
  // A job worth 1,000 dollars with 400 billed counts for 600. One billed in full, or beyond its
  // worth, comes to 0 and drops out of the count as well.
  const toInvoice = facts
    .filter(({ job }) => job.stage === "in_progress" || job.stage === "to_invoice")
    .map((one) => ({ ...one, value: Math.max(0, worth(one) - billed(one)) }))
    .filter(({ value }) => value);
  // The stage alone isn't enough: a quote of the job must still have the status sent. Its whole
  // worth counts, with nothing taken off.
  const out = facts
    .filter(({ job, quotes }) => job.stage === "quote_sent" && quotes.some(({ status }) => status === "sent"))
    .map((one) => ({ ...one, value: worth(one) }));
  // A job without a due date, or with one that has passed, falls in the current month, so it isn't
  // lost from the months ahead.
  const monthOf = ({ job }: JobFacts) => asMonth(Math.max(Number(job.attributes?.due_date ?? now), now));
  const sumIn = (month: string, of: typeof out) =>
    toDollars(sum(of.filter((one) => monthOf(one) === month).map(({ value }) => value)));
  const total = (of: typeof out) => ({ count: of.length, value: toDollars(sum(of.map(({ value }) => value))) });
  return {
    won: total(toInvoice),
    quotes: total(out),
    ahead: {
      months: Array.from({ length: MONTHS_AHEAD }, (_, count) => {
        const month = asMonth(addMonths(startOfMonth(now), count));
        const [won, quoted] = [sumIn(month, toInvoice), sumIn(month, out)];
        return { month, won, quotes: quoted, total: won + quoted };
      }),
    },
  };
}

/** What customers owe, the longest overdue first. */
export function owed(facts: JobFacts[], visit: Visit): AnalyticsReport["owed"] {
  // An invoice that isn't due yet, or has no due date, is 0 days overdue. It sorts to the end and
  // stays out of the overdue total, but is in the total owed.
  const rows = facts
    .flatMap(({ job, invoices }) =>
      invoices.map((invoice) => ({
        job,
        invoice,
        owing: owingOf(invoice, visit),
        overdueDays: Math.max(0, differenceInCalendarDays(visit.now, invoice.dueAt ?? visit.now)),
      })),
    )
    .filter(({ owing }) => owing)
    .sort((one, other) => other.overdueDays - one.overdueDays);
  // Summed over all the rows, also those beyond the twelve that are listed.
  const total = (of: typeof rows) => toDollars(sum(of.map(({ owing }) => owing)));
  return {
    total: total(rows),
    overdue: total(rows.filter(({ overdueDays }) => overdueDays)),
    count: rows.length,
    rows: rows.slice(0, 12).map(({ job, invoice, owing, overdueDays }) => ({
      id: invoice._id,
      customer: mailedTo(job._id, invoice._id, visit)[1]?.name ?? "No customer",
      reference: invoice.reference,
      overdueDays,
      outstanding: toDollars(owing),
      jobId: job._id,
    })),
  };
}
