import type { OrderPage } from "@/records/contacts";
import { answers, mutation, query, text } from "./call";

/** Web pages on which customers order by themselves. */
export const orderPagesCalls = {
  "orderPages:list": query({ customerId: text }, answers<OrderPage[]>()),
  /** This customer's own link to a page. */
  "orderPages:customerLink": mutation(
    { sourceId: text, customerId: text },
    answers<{ url: string; pageName: string }>(),
  ),
};
