import type { BusinessTax } from "@/records/tax";
import { answers, query } from "./call";

/** What quotes, invoices and job sheets say, and how they look. */
export const documentsCalls = {
  "documents:tax": query({}, answers<BusinessTax>()),
};
