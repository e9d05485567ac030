import type { SettledNotice } from "../../../src/records/settled-notice";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";

/** What to say about a change to a job that is paid and done with. Moving it to that stage is no such change. */
export function settledNotice({ changes, see }: Visit): SettledNotice | undefined {
  for (const { entityId = "", steps } of changes) {
    const record = see(entities, entityId);
    const job = record?.kind === "item" ? see(entities, record.parentId ?? "") : record;
    const wasPaid = steps.every(({ id, before }) => id !== job?._id || (before as typeof job)?.stage === "paid");
    if (job?.kind === "project" && job.stage === "paid" && wasPaid)
      return { jobId: job._id, jobName: job.name, message: "This job is paid and finished.", offerDuplicate: true };
  }
  return undefined;
}
