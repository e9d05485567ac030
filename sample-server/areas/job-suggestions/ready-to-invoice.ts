/*
 * Decides when billing a job is proposed, who may do what about it, and what happens when it is
 * taken. The offer is worked out afresh from the job's stage, dates, lines, drafts and open
 * amount, so it goes away once one of them no longer fits. Taking it moves the job on and, for one
 * of the two actions, adds a draft of the final invoice within the same change.
 */
import { jobStage } from "../../../src/records/status-words";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { storedFiles } from "../artwork-files/tables";
import { entities } from "../entities/tables";
import { addDraft, draftOn, refuseUnlessInvoices, whatItBills } from "../invoices/drafts";
import { isFinished } from "../jobs/finished";
import { moveJob } from "../jobs/moving";
import { totalOf } from "../pricing/cents";
import { amountsOf } from "../pricing/papers";
import type { StepRules } from "./rows";

const START = { key: "invoice", label: "Start the invoice" };
const MOVE = { key: "move", label: "Only move the job" };
const TO_INVOICE = "to_invoice";

/**
 * A role without any of these rights gets an empty list: it sees the proposal but no action.
 */
function actionsFor({ role }: Visit) {
  if (role.owner || role.admin) return [START, MOVE];
  return role.runJobs ? [{ ...MOVE, label: "Move it to To invoice" }] : [];
}

const leftToBill = (jobId: string, visit: Visit) => totalOf(amountsOf(whatItBills(jobId, "final", visit)));

/** A job that is finished and that nobody has billed. */
export const readyToInvoice: StepRules<"ready_to_invoice"> = {
  offer({ jobId, detail }, visit) {
    const job = visit.get(entities, jobId);
    if (job.stage !== "in_progress" || job.status === "archived") return undefined;
    // A stored detail stands in for the check that all is done; the stage, the drafts and the
    // amount still have to fit.
    if (!detail && !isFinished(job, visit)) return undefined;
    if (draftOn(jobId, visit) || leftToBill(jobId, visit) <= 0) return undefined;
    return {
      title: "Ready to invoice?",
      detail: detail ?? "Everything on it is done, and there is something left to bill.",
      actions: actionsFor(visit),
      photos: visit
        .list(storedFiles, { entityId: jobId, role: "completed_photo" })
        .map(({ _id, hasPreview }) => ({ _id, hasPreview })),
    };
  },

  about: ({ jobId }, visit) => String(leftToBill(jobId, visit)),

  take({ jobId }, action, visit) {
    const starts = action === START.key;
    if (starts) refuseUnlessInvoices(visit);
    const draft = draftOn(jobId, visit);
    // Refused before the change begins, so the job isn't moved either. Only moving it is possible
    // beside a draft.
    if (starts && draft) throw new Refusal(422, `${draft.reference} is a draft. Issue it or delete it first.`);
    const summary = `Moved the job to ${jobStage(TO_INVOICE)?.label}`;
    return visit.change({ entityId: jobId, summary, kind: "money" }, (records) => {
      moveJob(jobId, TO_INVOICE, visit, records);
      return { moved: true, reference: starts ? addDraft(jobId, "final", visit, records).reference : undefined };
    });
  },
};
