import { counted } from "../../../src/records/counted";
import type { printJobsCalls } from "../../../src/server-calls/print-jobs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { entities } from "../entities/tables";
import { allStepsOf } from "../routes/line-steps";
import { steps } from "../routes/tables";
import { linesAt, mayReleaseProofs } from "./proofs";

export const printJobsAnswers: Answers<typeof printJobsCalls> = {
  "printJobs:sendAllToCustomer": ({ projectId }, visit) => {
    const { name } = visit.get(entities, projectId);
    if (!mayReleaseProofs(visit)) throw new Refusal(403, "Production, an admin or the owner checks proofs first.");
    const lines = linesAt("to_check", projectId, visit);
    const summary = `Put ${counted(lines.length, "proof")} of ${name} up for approval`;
    visit.change({ entityId: projectId, summary, kind: "status" }, ({ patch }) => {
      const proofs = lines.flatMap(({ _id }) => allStepsOf(_id, visit)).filter(({ step }) => step.state === "to_check");
      for (const { step } of proofs) patch(steps, step._id, { state: "with_customer" });
    });
    return { sent: lines.length };
  },
};
