import type { SettledNotice } from "../../../src/records/settled-notice";
import type { Visit } from "../../engine/store";
import { entities, jobOf } from "../entities/tables";

/** What to say about a change to a job that is paid and done with. Moving it to that stage is no such change. */
export function settledNotice(visit: Visit): SettledNotice | undefined {
  for (const { entityId = "", steps } of visit.changes) {
    const record = visit.see(entities, entityId);
    const job = record && jobOf(record, visit);
    const wasPaid = steps.every(({ id, before }) => id !== job?._id || (before as typeof job)?.stage === "paid");
    if (job?.kind === "project" && job.stage === "paid" && wasPaid)
      return { jobId: job._id, jobName: job.name, message: "This job is paid and finished.", offerDuplicate: true };
  }
  return undefined;
}
