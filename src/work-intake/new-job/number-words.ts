import type { JobCodeParts } from "@/records/jobs";
import type { Numbering } from "@/records/numbering";

/** From these stages on it is a job, whichever numbers quotes have. */
const IS_JOB = ["in_progress", "to_invoice", "invoiced", "paid"];

/** Which number the job will take. */
export function numberWords(
  { quotes, number, nextQuote = 1 }: Numbering,
  stage: string,
  codeOf: (job: JobCodeParts) => string,
): string {
  return quotes === "own" && !IS_JOB.includes(stage)
    ? `This will be quote Q${nextQuote}. It gets a job number when it's accepted.`
    : `This will be job ${codeOf({ number, stage })}.`;
}
