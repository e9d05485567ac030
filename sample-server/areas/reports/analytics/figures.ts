/*
 * Counts the analytics numbers for one span of days from the facts about jobs. Invoices and
 * payments count by their own day and jobs by the day they were opened, so one job can add to
 * different spans. A small set of measures serves for short stretches such as a month, and the
 * figures of a whole span build on that same set. Money is summed in cents and turned into dollars
 * after the sum.
 */
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { parseISO } from "date-fns/parseISO";
import type { AnalyticsFigures, Measures, Span } from "../../../../src/records/analytics";
import { sum } from "../../../../src/words/sum";
import { type Cents, toDollars } from "../../pricing/cents";
import { billed, isLive, type JobFacts, outcomeOf, quotedFor } from "./facts";
import { isIn } from "./spans";

/**
 * Gives whole percents: 1 of 3 is 33. A whole of 0 would give NaN, so the callers check for that
 * first.
 */
const percent = (part: number, whole: number): number => Math.round((100 * part) / whole);

/** The one in the middle, which a few odd ones don't move. */
const typical = (numbers: number[]): number | undefined =>
  numbers.sort((one, other) => one - other)[Math.floor(numbers.length / 2)];

/** The jobs as far as they were invoiced in a span. */
export const invoicedIn = (facts: JobFacts[], span: Span): JobFacts[] =>
  facts
    .map((one) => ({ ...one, invoices: one.invoices.filter(({ day }) => isIn(span, day)) }))
    .filter(({ invoices }) => invoices.length);

const isTakenOn = (one: JobFacts) => one.job.number !== undefined && outcomeOf(one) !== "lost";

/**
 * The three measures needn't concern the same jobs: a payment counts on the day it came in, even
 * if its job was opened or invoiced in another span.
 */
export function measuresIn(facts: JobFacts[], span: Span): Measures {
  const received = facts.flatMap(({ payments }) => payments).filter(({ day }) => isIn(span, day));
  return {
    invoiced: toDollars(sum(invoicedIn(facts, span).map(billed))),
    moneyIn: toDollars(sum(received.map(({ amount }) => amount))),
    jobs: facts.filter((one) => isTakenOn(one) && isIn(span, one.opened)).length,
  };
}

/**
 * Rates and averages are undefined, not 0, when there is nothing to divide by. With 3 jobs won, 1
 * lost and 5 waiting the rate is 75, as waiting jobs stay out of it.
 */
export function figuresIn(facts: JobFacts[], span: Span): AnalyticsFigures {
  const measures = measuresIn(facts, span);
  // These jobs carry just their invoices of the span, at least one each, so daysToInvoice runs to
  // the first of those. For 2, 5, 9 and 40 days typical gives 9, the upper of the middle two.
  const invoiced = invoicedIn(facts, span);
  const opened = facts.filter((one) => isIn(span, one.opened));
  const ended = (outcome: ReturnType<typeof outcomeOf>) => opened.filter((one) => outcomeOf(one) === outcome);
  const [won, lost, waiting] = [ended("won"), ended("lost"), ended("waiting").filter(isLive)];
  const worth = (jobs: JobFacts[]): number => toDollars(sum(jobs.map(quotedFor)));
  return {
    ...measures,
    jobsInvoiced: invoiced.length,
    averageJob: invoiced.length ? measures.invoiced / invoiced.length : undefined,
    wonRate: won.length + lost.length ? percent(won.length, won.length + lost.length) : undefined,
    won: won.length,
    lost: lost.length,
    waiting: waiting.length,
    wonValue: worth(won),
    lostValue: worth(lost),
    waitingValue: worth(waiting),
    daysToInvoice: typical(
      invoiced.map(({ opened: from, invoices }) =>
        differenceInCalendarDays(parseISO(invoices[0]?.day ?? from), parseISO(from)),
      ),
    ),
  };
}

/**
 * In milliseconds, like the times it divides: 36 hours from sending to accepting round to 2 days.
 */
const DAY = 24 * 60 * 60_000;

/** How long customers take to accept a quote that went out in the span. */
export const daysToYes = (facts: JobFacts[], span: Span): number | undefined =>
  typical(
    facts
      .filter(({ opened }) => isIn(span, opened))
      .flatMap(({ quotes }) => quotes)
      .flatMap(({ acceptedAt, sentAt }) => (acceptedAt ? [Math.round((acceptedAt - sentAt) / DAY)] : [])),
  );

/**
 * Shares are rounded one by one, so three equal ones come to 33 each and 99 together.
 */
export const shareOf = (value: Cents, all: Cents): number => (all ? percent(value, all) : 0);
