/*
 * Merges the invoice calls from their separate modules into one object, whose type makes the
 * compiler complain if a call has no answer.
 */
import type { invoicesCalls } from "../../../src/server-calls/invoices";
import type { Answers } from "../../engine/answers";
import { billingCalls } from "./billing-summary";
import { draftCalls } from "./drafts";
import { issuingCalls } from "./issuing";
import { invoiceMail } from "./mail";
import { paymentCalls } from "./payments";
import { invoiceReads } from "./reads";

export const invoicesAnswers: Answers<typeof invoicesCalls> = {
  ...invoiceReads,
  ...billingCalls,
  ...draftCalls,
  ...issuingCalls,
  ...paymentCalls,
  ...invoiceMail,
};
