/*
 * Records and removes payments on issued invoices, and moves the job when that settles or
 * unsettles it. Amounts come in as dollars, are kept as cents and go back as dollars. Both calls
 * write through visit.change and ask isSettled again inside it, after the payment is added or
 * removed, so the stage follows the new balance.
 */
import { PAYMENT_METHODS, type PaymentMethod } from "../../../src/records/payments";
import type { invoicesCalls } from "../../../src/server-calls/invoices";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { moveJob } from "../jobs/moving";
import { toCents, toDollars } from "../pricing/cents";
import { refuseUnlessInvoices } from "./drafts";
import { issuedOn, owingOf, paidOf } from "./reads";
import { invoices, payments } from "./tables";

/**
 * Own keys only, so an inherited name such as "toString" isn't taken for a method.
 */
const isMethod = (method: string): method is PaymentMethod => Object.hasOwn(PAYMENT_METHODS, method);

/** Everything is billed, and nothing is owing on any of it. */
const isSettled = (projectId: string, visit: Visit): boolean => {
  const issued = issuedOn(projectId, visit);
  // Asking for a final invoice also covers a job with none issued, for which every alone would be
  // true.
  return issued.some(({ kind }) => kind === "final") && issued.every((invoice) => owingOf(invoice, visit) === 0);
};

/** Money that has come in. */
export const paymentCalls = {
  "invoices:recordPayment": ({ invoiceId, amount, at, method, reference }, visit) => {
    refuseUnlessInvoices(visit);
    const invoice = visit.get(invoices, invoiceId);
    if (invoice.status !== "open") throw new Refusal(422, `${invoice.reference} isn't issued.`);
    if (!isMethod(method) || toCents(amount) <= 0) throw new Refusal(422, "How much came in, and how was it paid?");
    const about = {
      entityId: invoice.projectId,
      summary: `Recorded a payment for ${invoice.reference}`,
      kind: "money",
    } as const;
    visit.change(about, (records) => {
      records.add(payments, { invoiceId, amount: toCents(amount), paidAt: at, method, reference });
      if (isSettled(invoice.projectId, visit)) moveJob(invoice.projectId, "paid", visit, records);
    });
    // Settled speaks of this invoice, not of the job. Paying too much also settles it, since owing
    // stops at zero.
    return { settled: owingOf(invoice, visit) === 0, amountPaid: toDollars(paidOf(invoice, visit)) };
  },

  "invoices:removePayment": ({ paymentId }, visit) => {
    refuseUnlessInvoices(visit);
    const { invoiceId, source } = visit.get(payments, paymentId);
    if (source === "xero") throw new Refusal(422, "It was marked in Xero. Take it off there.");
    const invoice = visit.get(invoices, invoiceId);
    const about = {
      entityId: invoice.projectId,
      summary: `Took a payment off ${invoice.reference}`,
      kind: "money",
    } as const;
    // Asked before the removal, to compare with afterwards. If 500 is owed and 500 and 50 came in,
    // taking off the 50 leaves the job paid; taking off the 500 leaves 450 owing and moves it back
    // to "invoiced".
    const wasSettled = isSettled(invoice.projectId, visit);
    visit.change(about, (records) => {
      records.remove(payments, paymentId);
      if (wasSettled && !isSettled(invoice.projectId, visit)) moveJob(invoice.projectId, "invoiced", visit, records);
    });
    return { amountPaid: toDollars(paidOf(invoice, visit)) };
  },
} satisfies Partial<Answers<typeof invoicesCalls>>;
