import type { SettledNotice } from "../../../src/records/settled-notice";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities, jobOf } from "../entities/tables";

/** What to say about a change to a job that is paid. Moving it there is no such change, and neither is archiving it. */
export function settledNotice(visit: Visit): SettledNotice | undefined {
  for (const { entityId = "", steps } of visit.changes) {
    const record = visit.see(entities, entityId);
    const job = record && jobOf(record, visit);
    const isMoved = steps.some(({ id, before }) => {
      const { stage, status } = (before ?? {}) as Partial<StoredEntity>;
      return id === job?._id && (stage !== job.stage || status !== job.status);
    });
    if (job?.kind === "project" && job.stage === "paid" && !isMoved)
      return { jobId: job._id, jobName: job.name, message: "This job is paid and finished.", offerDuplicate: true };
  }
  return undefined;
}
