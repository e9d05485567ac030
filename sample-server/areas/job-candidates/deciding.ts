/*
 * Lists and counts requests, and carries out what is decided about them: closed as an existing
 * job, made a new job, shared, set aside or brought back. The status holds the outcome: open while
 * undecided, dismissed when set aside, converted when there is a job for it. A request closed as
 * an existing job keeps the link to it in settled, which is what bringBack needs to undo the
 * filing. Setting aside and bringing back each have one function that the calls for one request
 * and for many share.
 */
import { NOT_A_JOB, type NotAJobReason } from "../../../src/records/job-candidates";
import type { jobCandidatesCalls } from "../../../src/server-calls/job-candidates";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { fileOnJob, takeOffJob } from "../inbox/filing";
import { addJob } from "../jobs/new-job";
import { asSent, isUrgent, senderOf } from "./as-sent";
import { addSender, becomeJob } from "./become-job";
import type { StoredRequest } from "./rows";
import { requests } from "./tables";

/** After these answers the server keeps such mail away. */
const LEARNS_FROM: NotAJobReason[] = ["supplier", "marketing", "notice"];

const IS_A_JOB = "Somebody has made it a job by now.";

/** Reading requests, and deciding what they are. */
export const decidingCalls = {
  "jobCandidates:list": ({ status, scope, limit }, visit) =>
    visit
      .list(requests, { status })
      .filter((request) => !scope || scopeOf(request) === scope)
      .sort(
        (one, other) =>
          Number(isUrgent(other, visit)) - Number(isUrgent(one, visit)) ||
          (other.updatedAt ?? 0) - (one.updatedAt ?? 0),
      )
      .slice(0, limit)
      .map((request) => asSent(request, visit)),

  "jobCandidates:count": (_args, visit) => {
    // Private and shared add up to the open requests, as scopeOf puts each in one of the two.
    const scopes = visit.list(requests, { status: "open" }).map(scopeOf);
    const isShared = (scope: string) => scope === "shared";
    return { shared: scopes.filter(isShared).length, private: scopes.filter((scope) => !isShared(scope)).length };
  },

  "jobCandidates:get": ({ candidateId }, visit) => {
    // A request that can't be seen is answered with null here, while the calls that change one use
    // get, which refuses.
    const request = visit.see(requests, candidateId);
    return request ? asSent(request, visit) : null;
  },

  "jobCandidates:sameJob": ({ candidateId, same }, visit) => {
    const request = visit.get(requests, candidateId);
    // Has to come before asSent, which drops the link to a deleted job: without this the answer
    // would end below without a word, instead of refusing.
    if (same && request.sameJob) visit.get(entities, request.sameJob.entityId);
    const { sameJob, threadIds = [] } = asSent(request, visit);
    if (!sameJob) return;
    const summary = same ? `Closed ${named([request])}: it's ${sameJob.job}` : `Kept ${named([request])} waiting`;
    // The entry goes on the job's history just when the request is closed as that job.
    visit.change({ entityId: same ? sameJob.entityId : undefined, summary, kind: "action" }, (records) => {
      const closed: Partial<StoredRequest> = { status: "converted", settled: sameJob };
      // Either answer takes the suggestion away, so it isn't made again. Saying yes also closes
      // the request and remembers the job.
      records.patch(requests, candidateId, { sameJob: undefined, ...(same && closed) });
      if (same) for (const id of threadIds) fileOnJob(records, visit, id, sameJob.entityId);
    });
  },

  "jobCandidates:bringBack": ({ candidateId }, visit) => bringBack([candidateId], visit),
  "jobCandidates:undismiss": ({ candidateIds }, visit) => {
    // Converted ones are passed over, and it is refused just when nothing else is left: of three
    // with one converted, two come back.
    const left = candidateIds.filter((id) => visit.get(requests, id).status !== "converted");
    if (!left.length) throw new Refusal(422, IS_A_JOB);
    bringBack(left, visit);
  },

  "jobCandidates:dismissAll": ({ candidateIds }, visit) => {
    // Requests decided on in the meantime are left as they are and aren't in the number returned.
    const open = candidateIds.map((id) => visit.get(requests, id)).filter(({ status }) => status === "open");
    setAside(open, undefined, visit);
    return { dismissed: open.length };
  },

  "jobCandidates:notAJob": ({ candidateId, reason }, visit) => {
    const request = visit.get(requests, candidateId);
    if (request.status === "converted") throw new Refusal(422, IS_A_JOB);
    setAside([request], NOT_A_JOB.find(({ key }) => key === reason)?.label, visit);
    const { companyName, contactName } = asSent(request, visit);
    // The company goes before the person, and without either there is nothing to say that has been
    // learned.
    const sender = companyName ?? contactName;
    return sender && LEARNS_FROM.includes(reason) ? { learned: `mail like this from ${sender} stays out of here` } : {};
  },

  "jobCandidates:share": ({ candidateId }, visit) => {
    const request = visit.get(requests, candidateId);
    visit.change({ summary: `Shared the request “${request.title}”`, kind: "action" }, (records) => {
      // Sharing also settles the contact: the one who is known by now, or else a new one made from
      // the name on the request.
      const contactId = senderOf(request, visit).contactId ?? addSender(records, visit, request);
      records.patch(requests, candidateId, { visibility: "shared", contactId });
    });
  },

  "jobCandidates:convert": ({ candidateId, name }, visit) => {
    const { title, companyId, proposedStage } = visit.get(requests, candidateId);
    return visit.change({ summary: `Made the request “${title}” a job`, kind: "created" }, (records) => {
      // The job is added first because becomeJob reads it, and in the same change so that both
      // stand as one entry.
      const job = addJob(records, visit, { name, stage: proposedStage ?? "enquiry", parentId: companyId });
      becomeJob(records, visit, candidateId, job._id);
      return { entityId: job._id };
    });
  },
} satisfies Partial<Answers<typeof jobCandidatesCalls>>;

/**
 * A request without a visibility counts as shared.
 */
const scopeOf = ({ visibility }: StoredRequest) => (visibility === "private" ? "private" : "shared");

/** Everybody reads the history, so what is private has no name there. */
function named([first, ...others]: StoredRequest[]): string {
  // Several are told by their number alone, so a private title among them isn't given away either.
  if (!first || others.length) return `${others.length + 1} requests`;
  return scopeOf(first) === "private" ? "a private request" : `the request “${first.title}”`;
}

function setAside(all: StoredRequest[], dismissedReason: string | undefined, visit: Visit): void {
  // With nothing to set aside, no entry is written to the history.
  if (!all.length) return;
  visit.change({ summary: `Set ${named(all)} aside`, kind: "action" }, ({ patch }) => {
    for (const { _id } of all) patch(requests, _id, { status: "dismissed", dismissedReason });
  });
}

function bringBack(ids: string[], visit: Visit): void {
  // All are read before the change begins, so an id that can't be found stops it before any
  // request is reopened.
  const all = ids.map((id) => visit.get(requests, id));
  visit.change({ summary: `Brought ${named(all)} back`, kind: "action" }, (records) => {
    for (const { _id, settled, threadIds = [] } of all) {
      // Just requests closed as an existing job have settled, since becomeJob clears it. Their
      // threads come off that job before the link is wiped below.
      if (settled) for (const id of threadIds) takeOffJob(records, visit, id, settled.entityId);
      const undecided = { dismissedReason: undefined, settled: undefined, entityId: undefined };
      records.patch(requests, _id, { status: "open", ...undecided });
    }
  });
}
