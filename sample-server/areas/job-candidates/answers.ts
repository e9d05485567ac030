/*
 * Gathers the answers about requests that may become jobs into one object, and adds two that move
 * an e-mail conversation onto a job or off it. Those two look up the thread and the job first, as
 * the summary names both, and leave the filing to the inbox's functions inside one change.
 */
import { jobCode } from "../../../src/records/status-words";
import type { jobCandidatesCalls } from "../../../src/server-calls/job-candidates";
import { joined } from "../../../src/words/joined";
import type { Answers, Counts } from "../../engine/answers";
import { codeParts } from "../entities/jobs";
import { entities } from "../entities/tables";
import { moveToJob, takeOffJob } from "../inbox/filing";
import { readThread } from "../inbox/mailboxes";
import { named } from "../inbox/thread-changes";
import { isUrgent } from "./as-sent";
import { decidingCalls } from "./deciding";
import { fromThreadCalls } from "./from-thread";
import { requests } from "./tables";

export const jobCandidatesAnswers: Answers<typeof jobCandidatesCalls> = {
  ...decidingCalls,
  ...fromThreadCalls,

  "jobCandidates:moveThreadToJob": ({ threadId, entityId }, visit) => {
    const thread = readThread(threadId, visit);
    const job = visit.get(entities, entityId);
    const summary = `Moved ${named(thread)} to ${job.name}`;
    visit.change({ entityId, summary, kind: "message" }, (records) => moveToJob(records, visit, threadId, entityId));
  },

  "jobCandidates:takeThreadOffJob": ({ threadId, entityId }, visit) => {
    const thread = readThread(threadId, visit);
    const job = visit.get(entities, entityId);
    visit.change({ entityId, summary: `Took ${named(thread)} off ${job.name}`, kind: "message" }, (records) =>
      takeOffJob(records, visit, threadId, entityId),
    );
    // The label is built from the job as it was read before the change: its code, a space, then
    // its name.
    return { label: joined([jobCode(codeParts(job)), job.name], " ") };
  },
};

/**
 * Both numbers come from the same open requests, so the urgent ones are part of the possible jobs:
 * five open with two urgent gives 5 and 2.
 */
export const jobCandidatesCounts: Counts<"possibleJobs" | "urgentRequests"> = (visit) => {
  const open = visit.list(requests, { status: "open" });
  return { possibleJobs: open.length, urgentRequests: open.filter((request) => isUrgent(request, visit)).length };
};
