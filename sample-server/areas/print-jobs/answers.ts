import { counted } from "../../../src/records/counted";
import type { printJobsCalls } from "../../../src/server-calls/print-jobs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { entities } from "../entities/tables";
import { linesAt, mayReleaseProofs } from "./proofs";

export const printJobsAnswers: Answers<typeof printJobsCalls> = {
  "printJobs:sendAllToCustomer": ({ projectId }, visit) => {
    const { name } = visit.get(entities, projectId);
    if (!mayReleaseProofs(visit)) throw new Refusal(403, "Production, an admin or the owner checks proofs first.");
    const lines = linesAt("to_check", projectId, visit);
    const summary = `Put ${counted(lines.length, "proof")} of ${name} up for approval`;
    visit.change({ entityId: projectId, summary, kind: "status" }, ({ patch }) => {
      for (const { _id } of lines) patch(entities, _id, { phase: "with_customer", changedAt: visit.now });
    });
    return { sent: lines.length };
  },
};
