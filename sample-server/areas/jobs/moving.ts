import type { Instant } from "../../../src/records/time";
import type { Visit, Writer } from "../../engine/store";
import { startedJobs } from "../billing/tables";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { nextJobNumber } from "../numbers/next";
import { runOnStage } from "../scripts/carrying-out";

const GONE_AHEAD = ["in_progress", "to_invoice", "invoiced", "paid"];

/** Whether the customer has said yes to a job, or the business began all the same. */
export const hasGoneAhead = ({ stage = "" }: Pick<StoredEntity, "stage">): boolean => GONE_AHEAD.includes(stage);

/** Moves a job to a stage, whoever or whatever does it: all that hangs on its stage happens here. */
export function moveJob(jobId: string, stage: string, visit: Visit, records: Writer): void {
  const before = records.get(entities, jobId);
  // It keeps its number and is charged once, also when the move is taken back.
  if (hasGoneAhead({ stage }) && !hasGoneAhead(before)) visit.quietly((kept) => goAhead(before, visit.now, kept));
  const job = records.patch(entities, jobId, { stage, changedAt: visit.now });
  if (stage !== before.stage) runOnStage(job, visit, records);
}

/** A job goes ahead: from now on it has a job number, and counts among those that were started. */
export function goAhead({ _id, number }: StoredEntity, at: Instant, records: Writer): void {
  if (number === undefined) records.patch(entities, _id, { number: nextJobNumber(records) });
  if (!records.list(startedJobs, { _id }).length) records.add(startedJobs, { _id, at });
}
