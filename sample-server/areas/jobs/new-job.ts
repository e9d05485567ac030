import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { nextJobNumber } from "../numbers/next";

/** Adds a job under the next number. Its customer is its parent. */
export function addJob(
  records: Writer,
  { now, role }: Pick<Visit, "now" | "role">,
  job: Pick<StoredEntity, "name"> & Partial<StoredEntity>,
): StoredEntity {
  if (role.editJobs === false) throw new Refusal(403, "Ask the office to start jobs.");
  if (!job.name.trim()) throw new Refusal(422, "Give the job a name.");
  return records.add(entities, {
    stage: "enquiry",
    attributes: {},
    askedAt: now,
    ...job,
    _id: records.newId("job"),
    kind: "project",
    name: job.name.trim(),
    number: nextJobNumber(records),
    changedAt: now,
  });
}
