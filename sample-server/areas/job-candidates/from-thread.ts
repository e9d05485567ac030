/*
 * Makes a job straight from an e-mail thread, using what a request for that thread has already
 * read from it. The job and its lines are added first, then the thread is moved to it, and then
 * either the open request is closed as this job or the job gets its day of asking and its contact
 * directly.
 */
import type { jobCandidatesCalls } from "../../../src/server-calls/job-candidates";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { entities, links } from "../entities/tables";
import { moveToJob } from "../inbox/filing";
import { writerOf } from "../inbox/for-new-job";
import { jobOfThread, readThread } from "../inbox/mailboxes";
import { named } from "../inbox/thread-changes";
import { addProposedJob } from "../jobs/proposed-job";
import { becomeJob } from "./become-job";
import { readRequest } from "./read-order";
import { requests } from "./tables";

/** Making a job of an e-mail conversation, with the lines that it asks for. */
export const fromThreadCalls = {
  "jobCandidates:fromThread": ({ threadId, name, stage, customerId, instead }, visit) => {
    const thread = readThread(threadId, visit);
    const before = jobOfThread(thread, visit);
    // A thread that is on a job already is moved to the new one just when the caller asks for that
    // with instead.
    if (before && !instead) throw new Refusal(409, `This email is on ${before.name} already.`);
    const asking = visit.list(requests).filter((one) => one.threadIds?.includes(threadId));
    const waiting = asking.find(({ status }) => status === "open");
    // One that was decided on already still tells what the e-mail asks for.
    const request = waiting ?? asking[0];
    // The writer's company is the last choice for the customer. It is passed over when the request
    // names a company without an id, as becomeJob can then add that company for a waiting request.
    const { company, person } = writerOf(thread, visit);
    return visit.change({ summary: `Made ${named(thread)} a job`, kind: "created" }, (records) => {
      const started = addProposedJob(records, visit, {
        proposal: request ? { ...readRequest(request, visit), cited: [] } : { lines: [] },
        name,
        stage: stage ?? request?.proposedStage,
        customerId: customerId ?? request?.companyId ?? (request?.companyName ? undefined : company?._id),
      });
      const { entityId } = started;
      moveToJob(records, visit, threadId, entityId);
      if (waiting) becomeJob(records, visit, waiting._id, entityId);
      else {
        // Without an open request becomeJob doesn't run, so the day and the contact are set here.
        records.patch(entities, entityId, { askedAt: thread.lastMessageAt });
        if (person) records.add(links, { kind: "belongs_to", fromId: person._id, toId: entityId });
      }
      return started;
    });
  },
} satisfies Partial<Answers<typeof jobCandidatesCalls>>;
