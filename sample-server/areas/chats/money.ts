/*
 * Sums up a job's money for a chat, from its priced lines and its billing. A job that can't be
 * seen, or a role without prices, gets an answer with no amounts in it.
 */
import type { JobMoneySummary } from "../../../src/records/chats";
import type { Visit } from "../../engine/store";
import { gstRate } from "../documents/settings";
import { entities } from "../entities/tables";
import { billingCalls } from "../invoices/billing-summary";
import { toCents, toDollars, totalOf } from "../pricing/cents";
import { amountsOf, jobLines, priced } from "../pricing/papers";

/** What a job comes to, and how much of it is billed and paid. */
export function jobMoney(jobId: string, visit: Visit): JobMoneySummary {
  const job = visit.see(entities, jobId);
  if (!job || !visit.role.prices) return { allowed: false, jobName: job?.name, jobId };
  const { billed, left, over, paid, progress } = billingCalls["invoices:billing"]({ projectId: jobId }, visit);
  const total = totalOf(amountsOf(priced(jobLines(jobId, visit), gstRate(visit))));
  // What is left is all that is billed or still to bill, less what is over and what is paid, and
  // never below zero: 400 billed, 600 to bill and 300 paid leave 700.
  return {
    allowed: true,
    jobName: job.name,
    jobId,
    quoted: toDollars(total),
    billed: billed.total,
    paid,
    left: toDollars(Math.max(0, toCents(billed.total + left.total - (over?.total ?? 0) - paid))),
    step: progress?.next,
  };
}
