import { answers, query, text } from "./call";

/** Prices that some customers have for themselves. */
export const priceVariantsCalls = {
  /** Whom a job is for, as far as a price of their own could count. */
  "priceVariants:forJob": query({ jobId: text }, answers<{ parties: { id: string; name: string }[] }>()),
};
