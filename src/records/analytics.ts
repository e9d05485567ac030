import type { Day } from "./time";

/** The spans that can be picked by name. */
export const ANALYTICS_RANGES = [
  { key: "last-12-months", label: "Last 12 months" },
  { key: "this-month", label: "This month" },
  { key: "last-month", label: "Last month" },
  { key: "last-90-days", label: "Last 90 days" },
  { key: "this-year", label: "This year" },
  { key: "last-year", label: "Last year" },
  { key: "this-fy", label: "This financial year" },
  { key: "last-fy", label: "Last financial year" },
  { key: "all-time", label: "All time" },
] as const;
export type AnalyticsRange = (typeof ANALYTICS_RANGES)[number]["key"];

/** What the figures are set beside. */
export const ANALYTICS_COMPARE = [
  { key: "year", label: "Same time last year" },
  { key: "before", label: "The time just before" },
  { key: "none", label: "Nothing" },
] as const;
export type AnalyticsCompare = (typeof ANALYTICS_COMPARE)[number]["key"];

/** Dollars billed before GST, dollars that came in, and how many jobs were opened and numbered and aren't lost. */
export const ANALYTICS_MEASURES = [
  { key: "invoiced", label: "Invoiced" },
  { key: "moneyIn", label: "Money in" },
  { key: "jobs", label: "Jobs taken on" },
] as const;
export type AnalyticsMeasure = (typeof ANALYTICS_MEASURES)[number]["key"];
export type Measures = Record<AnalyticsMeasure, number>;

/** "2025-03". */
export type Month = `${number}-${number}`;

export interface Span {
  from: Day;
  to: Day;
}

export type BucketSize = "day" | "week" | "month" | "year";

/** One bar of the chart. */
interface Bucket extends Span, Measures {
  key: string;
  label: string;
  /** The label in full. */
  title: string;
  before?: Measures;
}

export interface AnalyticsFigures extends Measures {
  /** How many jobs the invoices bill. */
  jobsInvoiced: number;
  /** Missing where there is nothing to take the middle of, as `wonRate` and `daysToInvoice`. */
  averageJob?: number;
  /** Of the jobs opened in the span, the percentage whose quotes went ahead. */
  wonRate?: number;
  won: number;
  lost: number;
  waiting: number;
  wonValue: number;
  lostValue: number;
  waitingValue: number;
  /** From opening a job. */
  daysToInvoice?: number;
}

export interface CustomerShare {
  /** The customer's id, or "none". */
  key: string;
  name: string;
  value: number;
  /** Percent. */
  share: number;
  jobs: number;
  before?: number;
}

export interface WorkShare {
  name: string;
  value: number;
  share: number;
  lines: number;
  jobs: number;
}

interface CountAndValue {
  count: number;
  value: number;
}

/** Work that isn't invoiced yet, and in which months it is due. */
export interface WorkInHand {
  won: CountAndValue;
  quotes: CountAndValue;
  ahead: { months: { month: Month; won: number; quotes: number; total: number }[] };
}

export interface OwedInvoice {
  id: string;
  customer: string;
  reference: string;
  overdueDays?: number;
  outstanding: number;
  jobId?: string;
}

export interface MonthTotals extends Measures {
  month: Month;
}

export interface InvoicedJob {
  id: string;
  name: string;
  reference?: string;
  customer: string;
  day: Day;
  value: number;
}

/** How the whole business did over a span of days. Money is in dollars; lists come in the order in which they are shown. */
export interface AnalyticsReport {
  range: Span & { by: BucketSize };
  /** Missing when nothing is compared. */
  compare?: { key: Exclude<AnalyticsCompare, "none"> };
  /** Missing when the report is about all of them. */
  customer?: { name: string };
  today: Day;
  figures: { now: AnalyticsFigures; before?: AnalyticsFigures };
  series: Bucket[];
  customers: { rows: CustomerShare[] };
  work: { rows: WorkShare[] };
  quotes: { daysToYes?: number };
  inHand?: WorkInHand;
  owed: { total: number; overdue: number; count: number; rows: OwedInvoice[] };
  months: MonthTotals[];
  jobs: { count: number; rows: InvoicedJob[] };
}
