import type { Day } from "./time";

/** A line of an earlier job that a price rests on. */
export interface PastLine {
  id: string;
  jobId?: string;
  jobNumber?: string;
  jobName?: string;
  company?: string;
  description: string;
  date: Day;
  width_mm?: number;
  height_mm?: number;
  quantity: number;
  each?: number;
  perSqm?: number;
  /** It counts towards the price. */
  counted: boolean;
}

/** How the server worked out a price. Money is in dollars ex GST. */
export interface PriceWorking {
  source: "history" | "material" | "product" | "rate_card" | "none";
  label: string;
  total?: number;
  unitPrice?: number;
  quantity: number;
  facts: string[];
  pastLines: PastLine[];
  /** Found beside those that are sent. */
  morePastLines?: number;
  /** "sqm" when past lines were compared by the square metre. */
  history?: { basis: string };
  /** Every source that was looked at, in order. */
  steps: { key: string; name: string; result: string; used: boolean }[];
}
