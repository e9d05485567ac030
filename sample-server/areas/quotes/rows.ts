import type { Quote } from "../../../src/records/quotes";
import type { Row } from "../../engine/table";
import type { PricedLines } from "../pricing/papers";

/** A quote with the lines that it was made with; its figures follow from them. */
export interface StoredQuote extends Row, Omit<Quote, "_id" | "total" | "gst" | "expired" | "link">, PricedLines {
  projectId: string;
}
