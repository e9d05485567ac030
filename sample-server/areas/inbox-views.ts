/*
 * Defines the views of the mailbox, each with a test of which threads belong to it. The tests
 * overlap: a newsletter on a job is under Jobs, All and Newsletters.
 */
import type { InboxView } from "../../src/records/mail";
import type { inboxViewsCalls } from "../../src/server-calls/inbox-views";
import type { Answers } from "../engine/answers";
import type { Visit } from "../engine/store";
import { jobOfThread } from "./inbox/mailboxes";
import type { StoredThread } from "./inbox/rows";

/** The business's own ways of sorting its mail, with what belongs into each. */
export const INBOX_VIEWS: (InboxView & { holds: (thread: StoredThread, visit: Visit) => boolean })[] = [
  { key: "jobs", label: "Jobs", order: 2, holds: isOnJob },
  { key: "all", label: "All", order: 1, holds: () => true },
  { key: "unfiled", label: "Not on a job", order: 3, holds: isLoose },
  { key: "news", label: "Newsletters", order: 4, holds: ({ isBulk = false }) => isBulk },
  { key: "tenders", label: "Tenders", order: 5, archived: true, holds: () => false },
];

/**
 * Being function declarations, this and `isLoose` can be used in `INBOX_VIEWS` above them.
 */
function isOnJob(thread: StoredThread, visit: Visit): boolean {
  return jobOfThread(thread, visit) !== undefined;
}

/**
 * Newsletters are left out, on a job or not.
 */
function isLoose(thread: StoredThread, visit: Visit): boolean {
  return !thread.isBulk && !isOnJob(thread, visit);
}

/**
 * `holds` is taken off, as a function can't be sent as data.
 */
export const inboxViewsAnswers: Answers<typeof inboxViewsCalls> = {
  "inboxViews:list": () => INBOX_VIEWS.map(({ holds: _holds, ...view }) => view),
};
