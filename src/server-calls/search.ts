import type { SearchPalette } from "@/records/search";
import { answers, number, query, text } from "./call";

/** The search over everything. */
export const searchCalls = {
  "search:palette": query({ text, perGroup: number }, answers<SearchPalette>()),
};
