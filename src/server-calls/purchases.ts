import type { Supplier } from "@/records/purchases";
import { answers, number, optional, query, text } from "./call";

/** Orders to suppliers. */
export const purchasesCalls = {
  /** Those ordered from most recently come first. */
  "purchases:suppliers": query({ search: optional(text), limit: number }, answers<Supplier[]>()),
};
