import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { hasOwnQuoteNumbers, nextJobNumber, nextQuoteNumber } from "../numbers/next";
import { runOnStage } from "../scripts/carrying-out";
import { goAhead, hasGoneAhead } from "./moving";

/**
 * Adds a job under the next number, or under its quote's as long as quotes have their own and it hasn't gone ahead. Its
 * customer is its parent.
 */
export function addJob(
  records: Writer,
  visit: Visit,
  job: Pick<StoredEntity, "name"> & Partial<StoredEntity>,
): StoredEntity {
  const { now, role } = visit;
  if (role.editJobs === false) throw new Refusal(403, "Ask the office to start jobs.");
  if (!job.name.trim()) throw new Refusal(422, "Give the job a name.");
  const { stage = "enquiry", attributes } = job;
  const isStarted = hasGoneAhead({ stage });
  const hasQuoteNumber = !isStarted && hasOwnQuoteNumbers(records);
  const added = records.add(entities, {
    askedAt: now,
    ...job,
    _id: records.newId("job"),
    kind: "project",
    name: job.name.trim(),
    stage,
    attributes: { ...attributes, ...(hasQuoteNumber && { quote_number: String(nextQuoteNumber(records)) }) },
    number: hasQuoteNumber ? undefined : nextJobNumber(records),
    changedAt: now,
  });
  if (isStarted) goAhead(added, now, records);
  runOnStage(added, visit, records);
  return added;
}
