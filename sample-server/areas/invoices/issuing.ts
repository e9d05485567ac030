/*
 * Takes an invoice between draft, open and void, and keeps its job's stage in step. Each call
 * checks first and throws a Refusal before anything is written, then makes its changes inside one
 * visit.change, so the patch of the invoice, its state for Xero and the move of the job go
 * together. Issuing a final invoice moves the job to "invoiced"; reopening or cancelling the last
 * issued final one moves it back to "to_invoice". Deposits leave the stage alone.
 */
import type { invoicesCalls } from "../../../src/server-calls/invoices";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { textOf } from "../entities/jobs";
import { entities } from "../entities/tables";
import { moveJob } from "../jobs/moving";
import { toDollars, totalOf } from "../pricing/cents";
import { amountsOf, changesBetween, isSame } from "../pricing/papers";
import { refuseUnpriced } from "../quotes/sending";
import { invoiceInXero, issuedReference } from "../xero/in-xero";
import { draftOn, refuseUnlessInvoices, whatItBills } from "./drafts";
import { dueOn } from "./plan";
import { issuedOn, paidOf } from "./reads";
import type { StoredInvoice } from "./rows";
import { invoices } from "./tables";

/** An invoice that can be changed or cancelled: nothing is paid of it, and it isn't Xero's. */
function freeInvoice(invoiceId: string, visit: Visit): StoredInvoice {
  refuseUnlessInvoices(visit);
  const invoice = visit.get(invoices, invoiceId);
  if (invoice.madeInXero) throw new Refusal(422, `${invoice.reference} was made in Xero. Change it there.`);
  // Any sum above zero blocks the change, so a part payment counts as much as a full one. Payments
  // have to come off through the payment calls before the invoice can be reopened or cancelled.
  if (paidOf(invoice, visit)) throw new Refusal(422, `Take the payments off ${invoice.reference} first.`);
  return invoice;
}

/** Without its final invoice, a job is to be invoiced again. */
const opensJob = ({ _id, projectId, kind, status }: StoredInvoice, visit: Visit): boolean =>
  kind === "final" &&
  status === "open" &&
  !issuedOn(projectId, visit).some((other) => other.kind === "final" && other._id !== _id);

export const issuingCalls = {
  "invoices:issue": ({ invoiceId, asItIs, unpricedOk }, visit) => {
    refuseUnlessInvoices(visit);
    const draft = visit.get(invoices, invoiceId);
    const { projectId, kind, termsLabel } = draft;
    if (draft.status !== "draft") throw new Refusal(422, `${draft.reference} isn't a draft any more.`);
    if (kind === "final") refuseUnpriced(projectId, visit, unpricedOk);
    // The bill is worked out afresh from the job and held against what the draft has stored. GST
    // is compared on its own because a change of tax can leave the lines as they were. With asItIs
    // the draft goes out as stored, whatever the job has come to.
    const now = whatItBills(projectId, kind, visit, invoiceId);
    if (!asItIs && (!isSame(changesBetween(draft.lines, now.lines)) || draft.gst !== now.gst))
      throw new Refusal(422, `The job has changed since ${draft.reference} was made.`);
    const reference = issuedReference(draft, visit);
    const dueAt = dueOn(termsLabel, visit.now);
    visit.change({ entityId: projectId, summary: `Issued ${reference}`, kind: "money" }, (records) => {
      const customerPo = textOf(records.get(entities, projectId).attributes?.customer_po);
      // Reopened and was belong to a draft that had been issued before; they are cleared here so
      // that they don't linger on the open invoice.
      const issued = { status: "open", issuedAt: visit.now, dueAt, reopened: undefined, was: undefined } as const;
      records.patch(invoices, invoiceId, {
        ...issued,
        reference,
        customerPo,
        xero: invoiceInXero(draft, "open", records),
      });
      if (kind === "final") moveJob(projectId, "invoiced", visit, records);
    });
    // The patch leaves lines and gst alone, so the draft read at the start still gives the right
    // total.
    return { reference, total: toDollars(totalOf(amountsOf(draft))), dueAt, kind };
  },

  "invoices:reopen": ({ invoiceId }, visit) => {
    const invoice = freeInvoice(invoiceId, visit);
    const { projectId, reference, kind, status } = invoice;
    const draft = draftOn(projectId, visit);
    // This comes before the check for another draft, so that an invoice which is itself the draft
    // gets the message about itself.
    if (status === "draft") throw new Refusal(422, `${reference} is open to change already.`);
    if (draft) throw new Refusal(422, `${draft.reference} is a draft. Issue it or delete it first.`);
    visit.change({ entityId: projectId, summary: `Opened ${reference} to change`, kind: "money" }, (records) => {
      // The old total goes into was from the invoice as it stood when issued. The spread comes
      // last, so a final invoice takes up the job's present bill, while a deposit keeps the lines
      // it had.
      records.patch(invoices, invoiceId, {
        status: "draft",
        reopened: true,
        was: totalOf(amountsOf(invoice)),
        voidReason: undefined,
        xero: invoiceInXero(invoice, "draft", records),
        ...(kind === "final" && whatItBills(projectId, kind, visit, invoiceId)),
      });
      if (opensJob(invoice, visit)) moveJob(projectId, "to_invoice", visit, records);
    });
    return { reference };
  },

  "invoices:voidInvoice": ({ invoiceId }, visit) => {
    const invoice = freeInvoice(invoiceId, visit);
    const { projectId, reference } = invoice;
    // Cancelling twice does nothing and writes no second change, though the checks in freeInvoice
    // still come first.
    if (invoice.status === "void") return;
    visit.change({ entityId: projectId, summary: `Cancelled ${reference}`, kind: "money" }, (records) => {
      // Asked before the patch, while the invoice still counts as open. If another final invoice
      // of the job is open, the answer is no and the job stays where it is.
      const reopens = opensJob(invoice, visit);
      const xero = invoiceInXero(invoice, "void", records);
      records.patch(invoices, invoiceId, { status: "void", reopened: undefined, was: undefined, xero });
      if (reopens) moveJob(projectId, "to_invoice", visit, records);
    });
  },
} satisfies Partial<Answers<typeof invoicesCalls>>;
