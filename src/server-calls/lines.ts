import type { AsItCame } from "@/records/as-it-came";
import type { JobTotals } from "@/records/job-figures";
import type { CopySource, LineEstimate, LineMade, LinesPlan, LinesToCopy, PlannedChange } from "@/records/line-plans";
import type { PriceWorking } from "@/records/price-working";
import { answers, asItCame, flag, listOf, mutation, number, oneOf, optional, query, record, text } from "./call";

/** What a line that isn't kept yet would be. */
export type EstimatedLine = AsItCame<{
  name: string;
  quantity?: number;
  width_mm?: number;
  height_mm?: number;
  material?: string;
  materialTypeId?: string;
  materialOptions?: Record<string, string>;
  supplierItemId?: string;
  sided?: string;
}>;

/** What pricing several lines came to. */
export interface PricedLines {
  priced: number;
  lines: number;
  /** Typed by hand, and left as they were. */
  kept: number;
  unpriced: number;
  /** How many AI prices is working out. */
  aiWorking: number;
}

export const linesCalls = {
  "lines:add": mutation({
    jobId: text,
    name: text,
    quantity: optional(number),
    width_mm: optional(number),
    height_mm: optional(number),
    material: optional(text),
    material_key: optional(text),
    material_type_id: optional(text),
    material_options: optional(record<Record<string, string>>()),
    supplier_item_id: optional(text),
    sided: optional(text),
    specification: optional(text),
    /** The job's group that it goes into. */
    groupKey: optional(text),
    /** The line that it goes just below. */
    afterId: optional(text),
  }),
  /** Puts a copy of each just under it, and answers the copies' ids. */
  "lines:duplicate": mutation({ lineIds: listOf(text) }, answers<{ lineIds: string[] }>()),
  /** Takes a line or part off for good, with its parts, steps and files. */
  "lines:remove": mutation({ entityId: text, hard: flag }),
  "lines:reorder": mutation({ lines: listOf(record<{ id: string; order: number }>()) }),
  "lines:setSort": mutation({ jobId: text, sort: oneOf("id", "custom") }),
  /** Gives IDs to the lines without one, or anew to all. */
  "lines:number": mutation({ jobId: text, all: optional(flag) }),
  /** Gives the line this ID, and the line that had it the other one's. */
  "lines:swapCodes": mutation({ entityId: text, code: text }),

  /** What all of a job's lines come to. */
  "lines:totals": query({ jobId: text }, answers<JobTotals>()),
  /** No total when there is nothing to price it from. */
  "lines:autoPrice": mutation({ entityId: text }, answers<{ total?: number; aiWorking?: number }>()),
  "lines:autoPriceAll": mutation({ jobId: text }, answers<PricedLines>()),
  "lines:reprice": mutation({ entityId: text }, answers<{ total?: number }>()),
  "lines:repriceFromRate": mutation({ entityId: text }),
  /** `typed` when the unit price was typed just now. */
  "lines:repriceFromUnit": mutation({ entityId: text, typed: optional(flag) }),
  "lines:repricePart": mutation({ entityId: text }),
  /** What lines that aren't kept yet would cost. */
  "lines:estimate": query(
    { jobId: optional(text), customerId: optional(text), lines: listOf(asItCame<EstimatedLine>()) },
    answers<(LineEstimate | null)[]>(),
  ),
  "lines:priceWorking": query(
    { lineId: text },
    answers<{ working?: PriceWorking; total?: number; changed?: string; byHand?: string; note?: string }>(),
  ),
  /** How a line is made, piece by piece, and what that comes to. */
  "lines:made": query({ lineId: text }, answers<LineMade | null>()),

  /** Turns a request in a person's words into changes to look at; nothing changes yet. */
  "lines:planChanges": mutation({ jobId: text, text }, answers<LinesPlan>()),
  "lines:applyChanges": mutation(
    { jobId: text, changes: listOf(asItCame<PlannedChange>()), offered: number },
    answers<{ failed: { words: string; problem: string }[] }>(),
  ),

  /** Other jobs with lines: this customer's first, then those worked on lately. */
  "lines:copySources": query({ jobId: text, search: optional(text), limit: number }, answers<CopySource[]>()),
  "lines:toCopy": query({ fromJobId: text }, answers<LinesToCopy>()),
  "lines:copyFromJob": mutation(
    { jobId: text, fromJobId: text, lineIds: listOf(text), prices: oneOf("keep", "today") },
    answers<{ added: number; from: string }>(),
  ),
};
