/*
 * Adds up monthly totals into years that begin in January or July. The months present decide which
 * years exist; each year then builds its own twelve month keys and looks their totals up, so a
 * month without an entry counts as 0. Months and days are compared as text, which works because
 * they are written year first with padded numbers.
 */
import { getDaysInMonth } from "date-fns/getDaysInMonth";
import { parseISO } from "date-fns/parseISO";
import type { Measures, Month, MonthTotals, Span } from "@/records/analytics";
import type { Day } from "@/records/time";
import { sum } from "@/words/sum";

export type YearKind = "calendar" | "financial";

export interface YearTotal extends Span, Measures {
  label: string;
  /** It is still under way. */
  partial: boolean;
  /** Invoiced in the same months a year earlier. */
  sameMonthsBefore: number;
}

/** The month in which each kind of year begins. */
const FIRST_MONTH: Record<YearKind, number> = { calendar: 1, financial: 7 };

/**
 * Counts on from the first month of a year and carries over into the next: year 2024, first 7 and
 * count 8 give 14, so 2024 + 1 and month 3, which is 2025-03.
 */
const monthAfter = (year: number, first: number, count: number): Month => {
  const month = first - 1 + count;
  return `${year + Math.floor(month / 12)}-${String((month % 12) + 1).padStart(2, "0")}` as Month;
};

/**
 * A year is named after the calendar year in which it begins: with first 7, 2025-03 belongs to
 * 2024 and 2025-07 to 2025.
 */
function yearOf(month: Month, first: number): number {
  const [year = 0, number = 0] = month.split("-").map(Number);
  return number >= first ? year : year - 1;
}

const lastDayOf = (month: Month): Day => `${month}-${getDaysInMonth(parseISO(`${month}-01`))}` as Day;

/** What each year came to, the newest first; empty years at the old end are left out. */
export function yearsOf(months: readonly MonthTotals[], kind: YearKind, today: Day): YearTotal[] {
  const first = FIRST_MONTH[kind];
  const totals = new Map(months.map((month) => [month.month, month]));
  const thisMonth = today.slice(0, 7) as Month;
  const madeIn = (keys: Month[], measure: keyof Measures) => sum(keys.map((key) => totals.get(key)?.[measure] ?? 0));

  const years = [...new Set(months.map(({ month }) => yearOf(month, first)))].sort((a, b) => b - a);
  const all = years.map((year): YearTotal => {
    const keys = (from: number) => Array.from({ length: 12 }, (_, count) => monthAfter(from, first, count));
    // Months after the current one are left out. On a day in March 2025 the July year of 2024
    // keeps 9 of its 12 months, and the comparison below takes the first 9 of the year before.
    const soFar = keys(year).filter((month) => month <= thisMonth);
    const last = monthAfter(year, first, 11);
    return {
      label: kind === "calendar" ? String(year) : `${year}–${String(year + 1).slice(-2)}`,
      from: `${monthAfter(year, first, 0)}-01` as Day,
      to: last >= thisMonth ? today : lastDayOf(last),
      invoiced: madeIn(soFar, "invoiced"),
      moneyIn: madeIn(soFar, "moneyIn"),
      jobs: madeIn(soFar, "jobs"),
      partial: soFar.length < 12,
      sameMonthsBefore: madeIn(keys(year - 1).slice(0, soFar.length), "invoiced"),
    };
  });
  // The years run from newest to oldest, so this cuts after the last one with invoices or jobs. An
  // empty year between two others stays. If all are empty the index is -1 and the list comes out
  // empty.
  return all.slice(0, all.findLastIndex(({ invoiced, jobs }) => invoiced > 0 || jobs > 0) + 1);
}
