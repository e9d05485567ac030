import type { AsItCame } from "./as-it-came";
import type { PriceSource } from "./lines";
import type { PriceWorking } from "./price-working";
import type { StepMaterial, StepSides } from "./steps";

/** What a line that isn't kept yet would cost, in dollars ex GST. */
export interface LineEstimate {
  total?: number;
  unitPrice?: number;
  source: PriceSource;
  /** AI prices would work it out. */
  ai: boolean;
  working?: PriceWorking;
  /** "sqm" when the rate is for a square metre. */
  basis?: string;
  rate?: number;
  /** Where the price comes from, as a sentence. */
  how?: string;
}

/** Steps that a line could get. */
export interface RouteSuggestion {
  steps: { processId: string; name: string; materials: StepMaterial[]; sided?: StepSides; makes?: number }[];
  /** What it rests on. */
  why: string[];
  /** The earlier line that was made like this, and how many were. */
  past?: { lineId: string; times: number; name: string; job: string };
}

interface PriceRow {
  label: string;
  amount: number;
}

/** How a line is made and what that comes to, in dollars ex GST. */
export interface LineMade {
  /** In the order it is made; a step may be for some parts only. */
  steps: { stepId: string; forParts?: string[] }[];
  pieces: { name: string; size?: string; material?: string; boughtIn?: boolean }[];
  /** The one material that every piece is in. */
  eachIn?: string;
  price?: {
    /** Where it comes from, in words. */
    from: string;
    /** For all of them, and perhaps for one. */
    rows: PriceRow[];
    eachRows?: PriceRow[];
    quantity: number;
    each: number;
    total: number;
    note?: string;
    ai?: { words: string };
  };
}

/** A change to a job's lines that was read out of a request; it goes back to the server as it came. */
export type PlannedChange = AsItCame<{
  words: string;
  /** "remove" takes a line off the job. */
  kind: string;
  lineId?: string;
}>;

export interface LinesPlan {
  changes: PlannedChange[];
  summary: string;
  /** Asked back when there is nothing to change. */
  question?: string;
}

/** Another job whose lines can be copied. */
export interface CopySource {
  jobId: string;
  code?: string;
  name: string;
  customerName?: string;
  sameCustomer: boolean;
  lines: number;
}

export interface LineToCopy {
  id: string;
  code?: string;
  name: string;
  quantity?: number;
  width_mm?: number;
  height_mm?: number;
  material?: string;
  sided?: string;
  /** How many it has. */
  parts?: number;
  group?: string;
  steps: string[];
  /** Left out for those who may not see prices. */
  total?: number | null;
}

export interface LinesToCopy {
  code?: string;
  name: string;
  lines: LineToCopy[];
}
