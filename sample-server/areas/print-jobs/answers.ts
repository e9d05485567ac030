/*
 * Lists the files of a job that are still marked unsure and puts them up for the customer's
 * approval, one at a time or all together. Both ways of sending check the role first and then
 * write inside one visit.change with its summary. For a single file the line's steps are left to
 * followProofs; for a whole job the steps are moved here.
 */
import type { printJobsCalls } from "../../../src/server-calls/print-jobs";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { followProofs } from "../artwork-files/proof-states";
import { storedFiles } from "../artwork-files/tables";
import { entities } from "../entities/tables";
import { allStepsOf } from "../routes/line-steps";
import { steps } from "../routes/tables";
import { linesAt, mayReleaseProofs } from "./proofs";

export const printJobsAnswers: Answers<typeof printJobsCalls> = {
  "printJobs:toCheck": ({ projectId }, visit) =>
    visit.list(storedFiles, { entityId: projectId, isUnsure: true }).map(({ _id: fileId }) => ({ fileId })),

  "printJobs:sendToCustomer": ({ itemId, fileId }, visit) => {
    refuseUnlessReleases(visit);
    const { name, entityId } = visit.get(storedFiles, fileId);
    visit.change({ entityId, summary: `Put ${name} up for approval`, kind: "status" }, (records) => {
      // This also takes the file out of the answer of toCheck, which asks for isUnsure true.
      records.patch(storedFiles, fileId, { isUnsure: undefined });
      followProofs(records, visit, itemId);
    });
  },

  "printJobs:sendAllToCustomer": ({ projectId }, visit) => {
    refuseUnlessReleases(visit);
    const { name } = visit.get(entities, projectId);
    // Read before the change, since moving the steps can change the phase by which these lines are
    // found. The summary and the answer both count lines, not files or steps.
    const lines = linesAt("to_check", projectId, visit);
    const summary = `Put ${counted(lines.length, "proof")} of ${name} up for approval`;
    visit.change({ entityId: projectId, summary, kind: "status" }, ({ list, patch }) => {
      for (const { _id } of list(storedFiles, { entityId: projectId, isUnsure: true }))
        patch(storedFiles, _id, { isUnsure: undefined });
      // A line can have steps in other states too; only those that wait to be checked move on to
      // the customer.
      const proofs = lines.flatMap(({ _id }) => allStepsOf(_id, visit)).filter(({ step }) => step.state === "to_check");
      for (const { step } of proofs) patch(steps, step._id, { state: "with_customer" });
    });
    return { sent: lines.length };
  },
};

function refuseUnlessReleases(visit: Visit): void {
  if (!mayReleaseProofs(visit)) throw new Refusal(403, "Production, an admin or the owner checks proofs first.");
}
