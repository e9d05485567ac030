import type { MailReading } from "../../../src/records/mail";
import type { inboxCalls } from "../../../src/server-calls/inbox";
import type { Answers, Counts } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities, links } from "../entities/tables";
import { mayOpen } from "../orgs/roles";
import type { StoredThread } from "./rows";
import { mailReader, threads } from "./tables";

const AT_MOST = 4;

export const inboxAnswers = {
  "inbox:mailToReadForJob": ({ entityId }, visit) => {
    const job = visit.get(entities, entityId);
    const around = contactsOf(job, visit);
    return {
      available: visit.list(mailReader).every(({ works }) => works),
      threadIds: visit
        .list(threads)
        .filter(({ filedOn }) => !filedOn.some((id) => visit.see(entities, id)?.kind === "project"))
        .filter((thread) => thread.filedOn.some((id) => around.includes(id)) || wordsInCommon(thread, job).length > 0)
        .sort((a, b) => b.lastMessageAt - a.lastMessageAt)
        .map(({ _id }) => _id),
    };
  },

  "inbox:readMailForJob": ({ entityId, threadIds }, visit) => {
    const job = visit.get(entities, entityId);
    if (threadIds.length > AT_MOST) throw new Refusal(400, `Zovri reads ${AT_MOST} conversations at a time.`);
    return { readings: threadIds.map((id) => reading(seen(id, visit), job)) };
  },

  "inbox:fileOnJob": ({ entityId, threadIds }, visit) => {
    const job = visit.get(entities, entityId);
    const toFile = threadIds.map((id) => seen(id, visit)).filter(({ filedOn }) => !filedOn.includes(entityId));
    if (!toFile.length) return;
    const subjects = toFile.map(({ subject }) => `“${subject}”`).join(", ");
    const summary = `Filed the e-mail ${subjects} on ${job.name}`;
    visit.change({ entityId, summary, kind: "message" }, ({ patch }) => {
      for (const { _id, filedOn } of toFile) patch(threads, _id, { filedOn: [...filedOn, entityId] });
    });
  },
} as Answers<typeof inboxCalls>;

export const inboxCounts: Counts<"needsTriage" | "sharedNeedsTriage" | "delegatedNeedsTriage"> = ({ list }) => ({
  needsTriage: list(threads, { state: "needs_triage" }).length,
});

function seen(threadId: string, { get, role }: Visit): StoredThread {
  if (!mayOpen(role, "inbox")) throw new Refusal(403, "Your role doesn't see the inbox.");
  return get(threads, threadId);
}

/** The job's customer and its people. */
const contactsOf = ({ _id, parentId = "" }: StoredEntity, { list }: Visit): string[] => [
  parentId,
  ...list(links, { toId: _id }).map(({ fromId }) => fromId),
];

/** What the sample business takes for understanding: the job's number, and the longer words of its name. */
function wordsInCommon({ subject, summary = "" }: StoredThread, { name, number }: StoredEntity): string[] {
  const text = `${subject} ${summary}`.toLowerCase();
  const telling = name.toLowerCase().match(/\p{L}{6,}/gu) ?? [];
  return [...(number ? [String(number)] : []), ...telling].filter((word) => text.includes(word));
}

function reading(thread: StoredThread, job: StoredEntity): MailReading {
  const { _id: threadId, subject, summary } = thread;
  const words = wordsInCommon(thread, job);
  return { threadId, subject, summary, verdict: words.length ? "this" : "other", likely: words.length > 1 };
}
