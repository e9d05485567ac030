import type { JobMoneySummary } from "../../../src/records/chats";
import type { Visit } from "../../engine/store";
import { worthOf } from "../entities/jobs";
import { entities } from "../entities/tables";

const NEXT_STEPS: ReadonlyMap<string, string> = new Map([
  ["enquiry", "quote it"],
  ["quoting", "send the quote"],
  ["quote_sent", "hear from the customer"],
  ["to_invoice", "send the invoice"],
  ["invoiced", "wait for the payment"],
]);

/** What a job comes to. How much of it is invoiced and paid follows from its stage. */
export function jobMoney(jobId: string, visit: Visit): JobMoneySummary {
  const job = visit.see(entities, jobId);
  if (!job || !visit.role.prices) return { allowed: false, jobName: job?.name, jobId };
  const quoted = worthOf(job, visit);
  const billed = job.stage === "invoiced" || job.stage === "paid" ? quoted : 0;
  const paid = job.stage === "paid" ? quoted : 0;
  const step = NEXT_STEPS.get(job.stage ?? "enquiry");
  return { allowed: true, jobName: job.name, jobId, quoted, billed, paid, left: quoted - paid, step };
}
