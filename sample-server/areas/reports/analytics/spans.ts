/*
 * Does the date work of the report: it finds the days a range covers, the days to compare them
 * with, and the stretches that a chart shows as bars. A span is a pair of days written as
 * yyyy-MM-dd, and both ends belong to it. Days become dates for the arithmetic and are then
 * written as days again, all in the local time zone. The size of the buckets follows from the
 * length of a span, and the cutting from that size.
 */
import { addDays } from "date-fns/addDays";
import { addMonths } from "date-fns/addMonths";
import { addYears } from "date-fns/addYears";
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { endOfMonth } from "date-fns/endOfMonth";
import { endOfYear } from "date-fns/endOfYear";
import { format } from "date-fns/format";
import { getMonth } from "date-fns/getMonth";
import { min } from "date-fns/min";
import { parseISO } from "date-fns/parseISO";
import { startOfDay } from "date-fns/startOfDay";
import { startOfMonth } from "date-fns/startOfMonth";
import { startOfWeek } from "date-fns/startOfWeek";
import { startOfYear } from "date-fns/startOfYear";
import type { AnalyticsRange, BucketSize, Month, Span } from "../../../../src/records/analytics";
import type { Day, Instant } from "../../../../src/records/time";

/**
 * Formats in local time, and parseISO reads a bare day as local midnight, so a day comes back
 * unchanged from the trip through a date.
 */
export const asDay = (at: Date | Instant): Day => format(at, "yyyy-MM-dd") as Day;
export const asMonth = (at: Date | Instant): Month => format(at, "yyyy-MM") as Month;

/**
 * Plain string comparison works because year, month and day stand in that order, padded with
 * zeros.
 */
export const isIn = ({ from, to }: Span, day: Day): boolean => from <= day && day <= to;

/** The first of July before a day. */
const financialYear = (day: Date): Date => addMonths(startOfYear(day), getMonth(day) >= 6 ? 6 : -6);

/** The days that a span's name stands for. `first` is the day on which the business's records begin. */
export function spanOf(range: AnalyticsRange, now: Instant, first: Day): Span {
  const today = startOfDay(now);
  const lastMonth = addMonths(startOfMonth(today), -1);
  const lastYear = addYears(startOfYear(today), -1);
  // In March 2024 this is 1 July 2023. From 1 July 2024, that day included, it is 1 July 2024, as
  // getMonth counts from 0 and gives 6 for July.
  const thisFinancial = financialYear(today);
  // Both ends count, hence the odd days: on 15 March 2024 the last 12 months begin on 16 March
  // 2023, and the last 90 days are today and the 89 before it.
  const SPANS: Record<AnalyticsRange, [from: Date, to: Date]> = {
    "last-12-months": [addDays(addYears(today, -1), 1), today],
    "this-month": [startOfMonth(today), today],
    "last-month": [lastMonth, endOfMonth(lastMonth)],
    "last-90-days": [addDays(today, -89), today],
    "this-year": [startOfYear(today), today],
    "last-year": [lastYear, endOfYear(lastYear)],
    "this-fy": [thisFinancial, today],
    "last-fy": [addYears(thisFinancial, -1), addDays(thisFinancial, -1)],
    "all-time": [parseISO(first), today],
  };
  const [from, to] = SPANS[range];
  return { from: asDay(from), to: asDay(to) };
}

/** The days that a span is set beside. */
export function comparedSpan({ from, to }: Span, key: "year" | "before"): Span {
  const [first, last] = [parseISO(from), parseISO(to)];
  // A 29 February becomes the 28th of the year before.
  if (key === "year") return { from: asDay(addYears(first, -1)), to: asDay(addYears(last, -1)) };
  // One is added as both ends count. 1 to 10 March 2024 is 10 days, so it is set beside 20 to 29
  // February, which ends right before it.
  const length = differenceInCalendarDays(last, first) + 1;
  return { from: asDay(addDays(first, -length)), to: asDay(addDays(first, -1)) };
}

/**
 * The limits fit whole calendar periods: no month has more than 31 days, no three months in a row
 * more than 92, and no three years more than 3 * 366.
 */
export function bucketSize({ from, to }: Span): BucketSize {
  const days = differenceInCalendarDays(parseISO(to), parseISO(from)) + 1;
  if (days <= 31) return "day";
  if (days <= 92) return "week";
  return days <= 3 * 366 ? "month" : "year";
}

/**
 * `start` finds the beginning of the bucket that a day is in. `next` expects such a beginning, so
 * a day has to go through `start` first. The other two are date-fns formats.
 */
interface Size {
  start: (day: Date) => Date;
  next: (start: Date) => Date;
  label: string;
  title: string;
}

const SIZES: Record<BucketSize, Size> = {
  day: { start: startOfDay, next: (day) => addDays(day, 1), label: "d", title: "EEEE d MMMM" },
  week: {
    // Monday has to be named, as date-fns otherwise begins a week on Sunday.
    start: (day) => startOfWeek(day, { weekStartsOn: 1 }),
    next: (day) => addDays(day, 7),
    label: "d MMM",
    title: "'Week from' d MMMM",
  },
  month: { start: startOfMonth, next: (day) => addMonths(day, 1), label: "MMM", title: "MMMM yyyy" },
  year: { start: startOfYear, next: (day) => addYears(day, 1), label: "yyyy", title: "yyyy" },
};

/** A span cut into the bars of a chart; the first and the last may be shorter. */
export function bucketsOf(span: Span, by: BucketSize): (Span & { key: string; label: string; title: string })[] {
  const { start, next, label, title } = SIZES[by];
  const last = parseISO(span.to);
  const buckets = [];
  // The first bucket begins on the span's own first day, the later ones at a true beginning. In
  // weeks from Wednesday 6 March 2024, the first runs to Sunday the 10th and the next begins on
  // Monday the 11th.
  for (let from = parseISO(span.from); from <= last; from = next(start(from))) {
    // Ends the day before the next bucket begins, or with the span if that comes sooner, so the
    // buckets neither overlap nor leave a gap.
    const to = min([addDays(next(start(from)), -1), last]);
    buckets.push({
      key: asDay(from),
      label: format(from, label),
      title: format(from, title),
      from: asDay(from),
      to: asDay(to),
    });
  }
  return buckets;
}
