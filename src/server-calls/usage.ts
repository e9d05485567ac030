import type { StockChoice, UsageEntry, UsageSuggestion } from "@/records/floor";
import { answers, flag, listOf, mutation, optional, query, record, text } from "./call";

/** The material that steps have used up. */
export const usageCalls = {
  "usage:suggest": query({ stepId: text }, answers<UsageSuggestion>()),
  /** Tells what a step has used; with `replace` in place of what was told before. */
  "usage:record": mutation({ stepId: text, entries: listOf(record<UsageEntry>()), replace: optional(flag) }),
  /** Other stock from now on. The office is told why. */
  "usage:changeStock": mutation({ stepId: text, reason: text, materials: listOf(record<StockChoice>()) }),
};
