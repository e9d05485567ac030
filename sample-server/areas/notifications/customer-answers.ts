import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { hearersOf } from "../job-people/hearers";
import { aboutJob, tell } from "./telling";

/** Where the answers to each thing are looked up on a job's page. */
const PAGES = { proof: "/items", quote: "/money" };

/** What a customer has said is news to all who hear of the job. `what` goes on from "the customer". */
export function tellAnswer(
  jobId: string,
  kind: "proof.approved" | "proof.changes" | "quote.accepted" | "quote.declined",
  what: string,
  visit: Visit,
): void {
  const type = kind.startsWith("proof") ? "proof" : "quote";
  const job = aboutJob(visit.get(entities, jobId));
  const news = { ...job, summary: `noted that the customer ${what}`, type, kind, href: `${job.href}${PAGES[type]}` };
  tell(hearersOf(jobId, visit), news, visit);
}
