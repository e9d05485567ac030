import type { EmailPreview } from "@/records/paper-mail";
import type { PurchaseCounts, PurchaseOrder, PurchaseSent, Supplier } from "@/records/purchases";
import { answers, flag, listOf, mutation, nullable, number, optional, query, text } from "./call";

/** Orders to suppliers. */
export const purchasesCalls = {
  /** Those ordered from most recently come first. */
  "purchases:suppliers": query({ search: optional(text), limit: number }, answers<Supplier[]>()),
  "purchases:list": query(
    {
      status: optional(text),
      statuses: optional(listOf(text)),
      search: optional(text),
      projectId: optional(text),
      limit: number,
    },
    answers<PurchaseOrder[]>(),
  ),
  "purchases:counts": query({}, answers<PurchaseCounts>()),
  "purchases:forJob": query({ projectId: text }, answers<PurchaseOrder[]>()),
  "purchases:get": query({ purchaseId: text }, answers<PurchaseOrder | null>()),
  /** Starts a draft, for a company on file or for a typed name. */
  "purchases:create": mutation(
    { supplierId: optional(text), supplierName: optional(text), projectId: optional(text) },
    answers<{ purchaseId: string }>(),
  ),
  "purchases:update": mutation({
    purchaseId: text,
    theirRef: optional(nullable(text)),
    deliverTo: optional(nullable(text)),
    note: optional(nullable(text)),
    expectedAt: optional(number),
    clearExpected: optional(flag),
  }),
  "purchases:addLine": mutation({
    purchaseId: text,
    description: text,
    quantity: optional(number),
    unitCostExTax: optional(number),
    code: optional(text),
    unit: optional(text),
    materialTypeId: optional(text),
    supplierItemId: optional(text),
  }),
  /** By its place: the lines after it move up. */
  "purchases:removeLine": mutation({ purchaseId: text, index: number }),
  "purchases:setStatus": mutation({ purchaseId: text, status: text }),
  /** Deletes a draft, and cancels any other order. */
  "purchases:remove": mutation({ purchaseId: text }),
  "purchases:emailPreview": query({ purchaseId: text }, answers<EmailPreview>()),
  /** Sends the order to its supplier; that places a draft. */
  "purchases:sendEmail": mutation(
    {
      purchaseId: text,
      to: listOf(text),
      cc: listOf(text),
      subject: text,
      body: text,
      via: optional(text),
    },
    answers<PurchaseSent>(),
  ),
};
