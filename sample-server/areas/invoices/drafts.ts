/*
 * Starts, refreshes and deletes draft invoices, and works out what a deposit or a final invoice
 * bills. All of it turns on whatItBills: invoices:create asks it whether there is anything to
 * bill, addDraft stores its result, and invoices:update stores a fresh one over that. The helpers
 * that reckon need only list, so they take a visit as well as the writer inside a change.
 */
import type { InvoiceKind } from "../../../src/records/invoices";
import type { invoicesCalls } from "../../../src/server-calls/invoices";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { gstRate } from "../documents/settings";
import { textOf } from "../entities/jobs";
import { entities } from "../entities/tables";
import { newInvoiceReference } from "../numbers/next";
import { type Cents, totalOf } from "../pricing/cents";
import { amountsOf, jobLines, type PricedLines } from "../pricing/papers";
import { quotes } from "../quotes/tables";
import { planOf } from "./plan";
import type { StoredInvoice } from "./rows";
import { invoices } from "./tables";
import { depositLines, finalLines } from "./what-it-bills";

/** For what only owners and admins do. */
export function refuseUnlessInvoices({ role }: Visit): void {
  if (!role.owner && !role.admin) throw new Refusal(403, "Only owners and admins do invoices and payments.");
}

/** All but the cancelled ones. */
export const liveInvoicesOf = (projectId: string, { list }: Pick<Visit, "list">): StoredInvoice[] =>
  list(invoices, { projectId }).filter(({ status }) => status !== "void");

/**
 * The first one is enough, as invoices:create refuses to start a second draft on a job.
 */
export const draftOn = (projectId: string, { list }: Pick<Visit, "list">): StoredInvoice | undefined =>
  list(invoices, { projectId, status: "draft" })[0];

/**
 * Looks up the job and its parent with list, so a job without a parent passes undefined to planOf,
 * and the plan comes from the job alone.
 */
export function planFor(jobId: string, { list }: Pick<Visit, "list">) {
  const [job] = list(entities, { _id: jobId });
  return planOf(job, job?.parentId ? list(entities, { _id: job.parentId })[0] : undefined);
}

/** What an invoice of that kind bills as the job is now. `itself` is left out of what the others have billed. */
export function whatItBills(
  projectId: string,
  kind: InvoiceKind,
  reader: Pick<Visit, "list">,
  itself?: string,
): PricedLines {
  const [lines, rate] = [jobLines(projectId, reader), gstRate(reader)];
  // Only open invoices count as billed, so drafts and void ones take nothing off the final
  // invoice.
  if (kind === "final") {
    const issued = reader.list(invoices, { projectId, status: "open" }).filter(({ _id }) => _id !== itself);
    return finalLines(lines, rate, issued);
  }
  // A deposit goes by the accepted quote, so lines added to the job later don't raise it. Without
  // such a quote it takes the job's own lines and the plan's percentage.
  const [accepted] = reader.list(quotes, { projectId, status: "accepted" });
  const { depositPercent } = planFor(projectId, reader);
  const percent = accepted?.depositPercent ?? depositPercent;
  return depositLines(accepted?.lines ?? lines, accepted?.reference, percent, rate);
}

/**
 * Runs inside a change and reads through its writer. The lines are stored as reckoned now, and
 * later changes to the job reach the draft only by invoices:update.
 */
export function addDraft(projectId: string, kind: InvoiceKind, _visit: Visit, records: Writer): StoredInvoice {
  const job = records.get(entities, projectId);
  return records.add(invoices, {
    projectId,
    reference: newInvoiceReference(job, records),
    kind,
    status: "draft",
    ...whatItBills(projectId, kind, records),
    termsLabel: planFor(projectId, records).terms,
    customerPo: textOf(job.attributes?.customer_po),
  });
}

/**
 * The gate for both changing and deleting: the role is checked before the invoice is looked up,
 * and whatever is no longer a draft is refused.
 */
const draftToChange = (invoiceId: string, visit: Visit): StoredInvoice => {
  refuseUnlessInvoices(visit);
  const draft = visit.get(invoices, invoiceId);
  if (draft.status !== "draft") throw new Refusal(422, `${draft.reference} isn't a draft any more.`);
  return draft;
};

const totalIn = (lines: PricedLines): Cents => totalOf(amountsOf(lines));

/** Invoices before they are issued. */
export const draftCalls = {
  "invoices:create": ({ projectId, kind }, visit) => {
    refuseUnlessInvoices(visit);
    const draft = draftOn(projectId, visit);
    if (draft) throw new Refusal(422, `${draft.reference} is a draft. Issue it or delete it first.`);
    // Checked before the change begins, so a refusal leaves no empty draft and no line of history.
    // A job whose open invoices already cover its lines comes to 0 and stops here.
    if (totalIn(whatItBills(projectId, kind, visit)) <= 0) throw new Refusal(422, "There is nothing left to bill.");
    return visit.change({ entityId: projectId, summary: `Started a ${kind} invoice`, kind: "money" }, (records) => {
      const { _id: invoiceId, reference } = addDraft(projectId, kind, visit, records);
      return { invoiceId, reference };
    });
  },

  "invoices:update": ({ invoiceId }, visit) => {
    const { projectId, reference, kind } = draftToChange(invoiceId, visit);
    // Only what whatItBills returns is replaced; termsLabel and customerPo aren't worked out
    // again. The draft needn't be passed as itself, since only open invoices are taken off.
    visit.change({ entityId: projectId, summary: `Brought ${reference} up to date`, kind: "money" }, ({ patch }) =>
      patch(invoices, invoiceId, whatItBills(projectId, kind, visit)),
    );
  },

  "invoices:deleteDraft": ({ invoiceId }, visit) => {
    const { projectId, reference, reopened } = draftToChange(invoiceId, visit);
    // A draft that was issued before and reopened has to be cancelled, so that its reference
    // doesn't vanish with the row.
    if (reopened) throw new Refusal(422, `${reference} was issued before. Cancel it instead.`);
    visit.change({ entityId: projectId, summary: `Deleted draft ${reference}`, kind: "money" }, ({ remove }) =>
      remove(invoices, invoiceId),
    );
  },
} satisfies Partial<Answers<typeof invoicesCalls>>;
