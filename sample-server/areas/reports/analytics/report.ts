/*
 * Puts together the whole analytics report for one request. The facts about the jobs are gathered
 * once, and the parts are all counted from that list, so they agree with each other. Most of them
 * look at the span asked for and, if wanted, at an earlier one beside it. The work in hand, what
 * is owed and the totals by month leave the span aside and take in all the facts.
 */
import { addMonths } from "date-fns/addMonths";
import { endOfMonth } from "date-fns/endOfMonth";
import { parseISO } from "date-fns/parseISO";
import { startOfMonth } from "date-fns/startOfMonth";
import type { MonthTotals, Span } from "../../../../src/records/analytics";
import type { reportsCalls } from "../../../../src/server-calls/reports";
import type { Answers } from "../../../engine/answers";
import { Refusal } from "../../../engine/refusal";
import { entities } from "../../entities/tables";
import { type JobFacts, jobFacts } from "./facts";
import { daysToYes, figuresIn, invoicedIn, measuresIn } from "./figures";
import { inHand, owed } from "./right-now";
import { biggestCustomers, jobsBehind, whatSold } from "./shares";
import { asDay, asMonth, bucketSize, bucketsOf, comparedSpan, spanOf } from "./spans";

/** The figures of the business, counted from its jobs, quotes, invoices and payments. */
export const analyticsReport = {
  "reports:analytics": ({ range = "last-12-months", from, to, compare, customerId }, visit) => {
    // Comes before the facts are gathered, so a refused visit costs no counting.
    if (!visit.role.owner && !visit.role.admin) throw new Refusal(403, "Analytics is for owners and admins.");
    const facts = jobFacts(visit, customerId);
    const today = asDay(visit.now);
    // Given dates hold only as a pair: with just one of them the named range is used instead.
    // Without any jobs the records count as beginning today.
    const span = from && to ? { from, to } : spanOf(range, visit.now, firstDay(facts) ?? today);
    const by = bucketSize(span);
    const beside = compare === "none" ? undefined : comparedSpan(span, compare);
    // Cut by the size of the main span, as the two are matched by position. From 1 February to 3
    // March 2024 is 32 days, cut into weeks, while the same dates in 2023 are 31 and would be cut
    // into days.
    const earlier = beside && bucketsOf(beside, by);
    const invoiced = invoicedIn(facts, span);
    return {
      range: { ...span, by },
      ...(compare !== "none" && { compare: { key: compare } }),
      ...(customerId && { customer: { name: visit.get(entities, customerId).name } }),
      today,
      figures: { now: figuresIn(facts, span), before: beside ? figuresIn(facts, beside) : undefined },
      series: bucketsOf(span, by).map((bucket, index) => {
        // The two spans can differ in their number of buckets, as weeks may begin on another
        // weekday. A bucket without a partner gets no `before`.
        const compared = earlier?.[index];
        return {
          ...bucket,
          ...measuresIn(facts, bucket),
          ...(compared && { before: measuresIn(facts, compared) }),
        };
      }),
      customers: { rows: biggestCustomers(invoiced, beside && invoicedIn(facts, beside), visit) },
      work: { rows: whatSold(invoiced, visit) },
      quotes: { daysToYes: daysToYes(facts, span) },
      inHand: inHand(facts, visit),
      owed: owed(facts, visit),
      months: monthsOf(facts, today),
      jobs: { count: invoiced.length, rows: jobsBehind(invoiced, visit) },
    };
  },
} satisfies Partial<Answers<typeof reportsCalls>>;

/** The day from which there are records. */
const firstDay = (facts: JobFacts[]): Span["from"] | undefined =>
  facts.reduce<Span["from"] | undefined>((first, { opened }) => (first && first < opened ? first : opened), undefined);

/**
 * Months in which nothing happened are in the list too, with zeros. Without any jobs it holds just
 * the current month.
 */
function monthsOf(facts: JobFacts[], today: Span["to"]): MonthTotals[] {
  const months: MonthTotals[] = [];
  // Going on from the first of a month keeps the steps even: from 31 January, addMonths would land
  // on the last of February and stay on that day number.
  const first = startOfMonth(parseISO(firstDay(facts) ?? today));
  // Days written as yyyy-MM-dd compare like dates. On the first of a month the two are equal, so
  // the new month is already in.
  for (let month = first; asDay(month) <= today; month = addMonths(month, 1))
    months.push({
      month: asMonth(month),
      ...measuresIn(facts, { from: asDay(month), to: asDay(endOfMonth(month)) }),
    });
  return months;
}
