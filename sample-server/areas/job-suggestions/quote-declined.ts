/*
 * Proposes to move a job to the lost stage after its customer turned the quote down, and does so.
 * It is offered only while the job is at "quote_sent", so any other move of the job ends it.
 */
import { jobStage } from "../../../src/records/status-words";
import { entities } from "../entities/tables";
import { moveJob } from "../jobs/moving";
import { tellAnswer } from "../notifications/customer-answers";
import { quotes } from "../quotes/tables";
import type { StepRules } from "./rows";

const LOST = "lost";

/** The customer doesn't want it, and the job still waits for them. */
export const quoteDeclined: StepRules<"quote_declined"> = {
  offer({ jobId, detail }, visit) {
    if (visit.get(entities, jobId).stage !== "quote_sent") return undefined;
    return {
      title: "The quote was turned down",
      detail,
      actions: visit.role.runJobs ? [{ key: "lose", label: "Move it to Lost" }] : [],
      lostLabel: jobStage(LOST)?.label,
    };
  },

  take({ jobId }, _action, visit) {
    const stageLabel = jobStage(LOST)?.label;
    // Quotes and job change together. Only quotes with the status "sent" become declined; others
    // keep theirs.
    visit.change({ entityId: jobId, summary: `Moved the job to ${stageLabel}`, kind: "status" }, (records) => {
      for (const { _id } of records.list(quotes, { projectId: jobId, status: "sent" }))
        records.patch(quotes, _id, { status: "declined" });
      moveJob(jobId, LOST, visit, records);
    });
    // Read right after the change and before the telling, so that the last entry is the move to
    // undo.
    const undoChangeId = visit.changes.at(-1)?._id;
    tellAnswer(jobId, "quote.declined", "turned down the quote", visit);
    return { stageLabel, undoChangeId };
  },
};
