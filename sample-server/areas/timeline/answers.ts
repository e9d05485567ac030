/*
 * Answers what the team has done, newest first and a page at a time. Changes from the history are
 * filtered and sorted, cut to a page, and then turned by asSent into entries that name who did it,
 * the record and its job. The next page is asked for with the time of the last entry as before, so
 * a page never ends in the middle of one moment.
 */
import type { TimelineEntry } from "../../../src/records/activity";
import { jobCode } from "../../../src/records/status-words";
import type { timelineCalls } from "../../../src/server-calls/timeline";
import type { Answers } from "../../engine/answers";
import type { Change } from "../../engine/history";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities, jobOf } from "../entities/tables";
import { seenThread } from "../inbox/mailboxes";
import { mayOpen } from "../orgs/roles";
import { ASSISTANT_ID } from "../orgs/staff";
import { history } from "./tables";

const PAGE = 50;

export const timelineAnswers: Answers<typeof timelineCalls> = {
  "timeline:team": ({ userId, scope, kinds, before = Number.POSITIVE_INFINITY }, visit) => {
    if (!mayOpen(visit.role, "activity")) throw new Refusal(403, "Ask the office what the team has done.");
    // A userId overrules the scope. Without one, any scope but "everyone" leaves out what the
    // assistant and the system did. An empty list of kinds lets nothing through, while a missing
    // one lets all through.
    const isAsked = ({ by, kind, at }: Change) =>
      at < before &&
      (userId ? by.id === userId : scope === "everyone" || whoIs(by).kind === "person") &&
      (!kinds || kinds.includes(kind));
    const all = visit
      .list(history)
      .filter(isAsked)
      .sort((a, b) => b.at - a.at);
    // What was done in the same moment stays together, so that the next page leaves nothing out.
    const last = all[PAGE - 1]?.at ?? 0;
    // If the 50th and 51st changes share a time, the page has 51 entries. With fewer than 50 in
    // all, the index alone decides and last is of no account.
    const page = all.filter(({ at }, index) => index < PAGE || at === last);
    return { entries: page.map((change) => asSent(change, visit)), more: page.length < all.length };
  },
};

/**
 * The name falls back when it is undefined, as it is for sample changes that nobody on the staff
 * made.
 */
function whoIs({ id, name = "Zovri" }: Change["by"]) {
  if (!id) return { _id: "system", name, kind: "system" };
  return { _id: id, name, kind: id === ASSISTANT_ID ? "assistant" : "person" };
}

/** It reads on from whoever did it: every summary begins with a verb. */
const readingOn = (summary: string): string => summary.charAt(0).toLowerCase() + summary.slice(1);

function asSent({ _id, at, by, kind, summary, entityId = "", because, askedBy, ...about }: Change, visit: Visit) {
  // The thread is named only if seenThread finds it for this visit; the entry itself goes out
  // either way.
  const thread = about.thread && seenThread(about.thread._id, visit) && about.thread;
  const entry: TimelineEntry = { _id, at, kind, who: whoIs(by), summary: readingOn(summary), thread, because, askedBy };
  const record = visit.see(entities, entityId);
  // A change may have no entity, such as an answer sent from the inbox, or one that can't be found
  // now. It is then sent without record or job.
  if (!record) return entry;
  const job = jobOf(record, visit);
  return { ...entry, record: recordOf(record), job: job.kind === "project" ? jobRef(job) : undefined };
}

const jobRef = (job: StoredEntity) => ({ _id: job._id, code: jobCode(codeParts(job)) || undefined, name: job.name });

/** Where the website has each kind of record. */
const SECTIONS: Record<string, string> = {
  project: "projects",
  item: "items",
  company: "companies",
  person: "people",
  venue: "venues",
};

/**
 * A kind that has no section, such as a zone, gets no href.
 */
const recordOf = ({ _id, kind, name }: StoredEntity) => ({
  _id,
  kind,
  name,
  href: SECTIONS[kind] && `/app/${SECTIONS[kind]}/${_id}`,
});
