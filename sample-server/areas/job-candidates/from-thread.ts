import type { jobCandidatesCalls } from "../../../src/server-calls/job-candidates";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { incoming } from "../artwork/tables";
import { links } from "../entities/tables";
import { filedFiles } from "../files/tables";
import { filesOf, writerOf } from "../inbox/for-new-job";
import { jobOfThread, readThread } from "../inbox/mailboxes";
import type { StoredThread } from "../inbox/rows";
import { threads } from "../inbox/tables";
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
    if (before && !instead) throw new Refusal(409, `This email is on ${before.name} already.`);
    const asking = visit.list(requests).filter((one) => one.threadIds?.includes(threadId));
    const waiting = asking.find(({ status }) => status === "open");
    // One that was decided on already still tells what the e-mail asks for.
    const request = waiting ?? asking[0];
    const { company, person } = writerOf(thread, visit);
    return visit.change({ summary: `Made ${named(thread)} a job`, kind: "created" }, (records) => {
      const started = addProposedJob(records, visit, {
        proposal: request ? { ...readRequest(request, visit), cited: [] } : { lines: [] },
        name,
        stage: stage ?? request?.proposedStage,
        customerId: customerId ?? request?.companyId ?? (request?.companyName ? undefined : company?._id),
      });
      const { entityId } = started;
      const others = thread.filedOn.filter((id) => id !== before?._id);
      records.patch(threads, threadId, { filedOn: [entityId, ...others] });
      if (waiting) becomeJob(records, waiting._id, entityId);
      else if (person) records.add(links, { kind: "belongs_to", fromId: person._id, toId: entityId });
      bringFiles(records, visit, thread, entityId);
      return started;
    });
  },
} satisfies Partial<Answers<typeof jobCandidatesCalls>>;

/** What came with the e-mail goes in the job's files, and is offered for its lines; a link is still to be downloaded. */
function bringFiles(records: Writer, visit: Visit, thread: StoredThread, jobId: string): void {
  const from = { ...writerOf(thread, visit).address, subject: thread.subject };
  for (const { kind, name, url, service, goes } of filesOf(thread, visit)) {
    const came = { jobId, kind, name, from, receivedAt: thread.lastMessageAt };
    if (kind === "link" && service) records.add(incoming, { ...came, url, service });
    if (kind === "link" || goes === "email") continue;
    const { _id: fileId } = records.add(filedFiles, { name, filedOn: jobId, _creationTime: visit.now });
    if (goes !== "production") records.add(incoming, { ...came, fileId });
  }
}
