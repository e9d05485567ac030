import { useEffect, useState } from "react";
import type { JobCandidate } from "@/records/job-candidates";
import type { JobProposal } from "@/records/job-proposals";
import { readRequestIntoJob } from "../reading/read-into-job";

export interface MailReading {
  /** What the server is doing; missing once it has ended. */
  step?: string;
  /** The job with the lines found so far. They stay when the reading fails. */
  found?: JobProposal;
  /** The finished job. */
  job?: JobProposal;
  problem?: string;
}

const STARTING: MailReading = { step: "Starting" };

/** Has a request's e-mails read into a job, and follows that. Nothing for a request without any. */
export function useMailReading({ _id, threadIds }: JobCandidate): MailReading | undefined {
  const [reading, setReading] = useState(STARTING);
  // A refresh that brings the same conversations doesn't start it anew.
  const threads = threadIds?.join(" ");

  useEffect(() => {
    if (!threads) return;
    let isWanted = true;
    const follow = (next: (before: MailReading) => MailReading) => isWanted && setReading(next);
    setReading(STARTING);
    readRequestIntoJob(_id, (step, partial) =>
      follow(({ found }) => ({ step, found: partial?.lines?.length ? partial : found })),
    ).then(
      (job) => follow(() => ({ job, found: job })),
      ({ message }) => follow(({ found }) => ({ found, problem: message || "Zovri couldn't read the email." })),
    );
    return () => {
      isWanted = false;
    };
  }, [_id, threads]);

  return threads ? reading : undefined;
}
