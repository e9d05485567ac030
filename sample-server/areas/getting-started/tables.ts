/*
 * Holds the tasks for new staff, listed by role, and each person's progress through them. A task
 * is done in one of two ways: its `isDone` finds what the person left in other tables, or its key
 * stands in the stored `done`. The order within a role's list is the order in which the tasks are
 * sent.
 */
import type { GettingStartedTask } from "../../../src/records/getting-started";
import type { Visit } from "../../engine/store";
import { type Row, table } from "../../engine/table";
import { sessionMessages } from "../agent/tables";
import { steps } from "../routes/tables";
import { certificates } from "../venue-site/certificates";

/**
 * `done` and `look` are left out because they are worked out for each visit, `look` being true
 * where there is no `isDone`.
 */
interface Task extends Omit<GettingStartedTask, "done" | "look"> {
  /** What the user leaves who does it. Without it, going there is all. */
  isDone?: (visit: Visit) => boolean;
}

/**
 * Has no `isDone`, so only its key in `done` ticks it off. The guide is the one with a film, hence
 * `video`.
 */
const MAIL: Task = {
  key: "read-mail",
  title: "Read the mail on a job",
  body: "What a customer writes goes to their job by itself. Open a job and look under Emails.",
  phone: { jobId: "job-1042", tab: "emails" },
  guide: { slug: "send-artwork-to-approve", video: true },
};
const ASK: Task = {
  key: "ask",
  title: "Ask your assistant something",
  body: "“What's due this week?” is a good start. It looks things up, and can change them when you say so.",
  // One message under their id is enough.
  isDone: ({ list, staff }) => list(sessionMessages, { staffId: staff._id }).length > 0,
  phone: { screen: "assistant" },
};
const HOME: Task = {
  key: "home",
  title: "Put what you use on Home",
  body: "Hold any app and drag it, or tap Edit and Add.",
  phone: { path: "/home-add" },
};
const PRINT: Task = {
  key: "print",
  title: "Count a piece on the print queue",
  body: "Tap how many are done. The piece goes on to its next step by itself when all of them are.",
  // Looks for steps that this person finished, not those of the whole team.
  isDone: ({ list, staff }) => list(steps, { doneBy: staff._id }).length > 0,
  phone: { screen: "print-queue" },
};
const CERTIFICATE: Task = {
  key: "certificate",
  title: "Keep your white card here",
  body: "Take a photo of it. You are told before it runs out, and have it with you on site.",
  // Other kinds of certificate don't count.
  isDone: ({ list, staff }) => list(certificates, { userId: staff._id, kind: "white_card" }).length > 0,
  phone: { path: "/inductions" },
  guide: { slug: "certificates", video: false },
};
const NUMBERS: Task = {
  key: "numbers",
  title: "Say how your quotes are numbered",
  body: "They can carry the job's number or have their own.",
  phone: { path: "/quotes-settings" },
};
const CARD: Task = {
  key: "card",
  title: "Add a card for the jobs that go ahead",
  body: "Quoting is free. The website has the plans.",
  phone: { website: "/app/org-settings/billing" },
};

/** By the role. */
export const TASKS: Record<string, Task[]> = {
  owner: [ASK, MAIL, NUMBERS, HOME, CARD],
  office: [ASK, MAIL, HOME],
  printing: [PRINT, ASK, HOME],
  install: [CERTIFICATE, ASK, HOME],
};

interface StoredProgress extends Row {
  /**
   * Keys of tasks that were marked as seen. They have no effect on a task with `isDone`.
   */
  done: string[];
  hidden: boolean;
  finished: boolean;
}

/** How far each member of staff has come, by their id. */
export const progress = table<StoredProgress>("getting-started", () => [
  { _id: "owner", done: ["read-mail"], hidden: false, finished: false },
  { _id: "office", done: [], hidden: true, finished: false },
]);
