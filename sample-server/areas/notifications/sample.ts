/*
 * Builds the sample notifications for the office, the owner and the installer from one list of
 * events. Each event is written once without id, time or read state, and those are filled in per
 * person. An event that names a source takes the time of that thread or message, so that both
 * agree; the rest are spaced backwards from a morning hour by their place in the list.
 */
import type { Notification } from "../../../src/records/notifications";
import type { Business } from "../../engine/business";
import { sampleTeamMessages } from "../comments/team-chat/sample";
import { SAMPLE_JOBS } from "../entities/sample/jobs";
import { sampleThreads } from "../inbox/sample";
import { INSTALL_KINDS } from "./hearing-of-roles";

export interface StoredNotification extends Notification {
  staffId: string;
}

/**
 * What can be written before it is known who is told and when. The source serves to find the time
 * and is dropped from the stored row.
 */
type Told = Omit<Notification, "_id" | "at" | "read"> & {
  /** The e-mail or the message that it tells of, as soon as that is there. */
  source?: string;
};

/**
 * Typed with string keys, so a misspelled kind in a call compiles; it then falls back to type
 * "job" without a kind.
 */
const KINDS: Record<string, Pick<Told, "type" | "kind">> = {
  notReady: { type: "install", kind: "job.install_not_ready" },
  moved: { type: "install", kind: "install.moved" },
  approved: { type: "proof", kind: "proof.approved" },
  changes: { type: "proof", kind: "proof.changes" },
  late: { type: "job", kind: "job.late" },
  added: { type: "job", kind: "job.added" },
};

/** The page of a job that a notification leads to. */
const PAGES: Record<string, string> = { install: "/install", proof: "/items" };

function onJob(number: number, kind: keyof typeof KINDS, who: string, summary: string): Told {
  // A number that no sample job has gives an empty job id, not an error.
  const { id: jobId = "" } = SAMPLE_JOBS.find((job) => job.number === number) ?? {};
  const { type = "job", ...about } = KINDS[kind] ?? {};
  // Type "job" has no page of its own and leads to the job itself. An approved proof leads to its
  // /items page, a moved install to /install.
  const href = `/app/projects/${jobId}${PAGES[type] ?? ""}`;
  return { who, summary, type, ...about, href, jobId };
}

const MENTION: Told = {
  source: "team-message-general-8",
  who: "Mei Tanaka",
  summary: "@Grace Okafor, @Tom Whitfield, @Dan Kowalski-Featherstonehaugh: who has the long ladder?",
  type: "mention",
  kind: "chat.mention",
  href: "/app/chat/general",
};

const request = (source: string, who: string, summary: string): Told => ({
  source,
  who,
  summary,
  kind: "request.new",
  type: "request",
  href: "/app/queue",
});

/** What happens to a sign business in a few days, the newest first. */
const TOLD: Told[] = [
  onJob(1043, "notReady", "Zovri", "The install is tomorrow and 4 lines aren't ready"),
  onJob(1042, "approved", "Amira Haddad", "approved the proof of the window vinyl"),
  { ...onJob(1044, "late", "Zovri", "1 day past its due date"), urgency: "normal" },
  MENTION,
  request("thread-awning", "Marcus Lee", "asked for an awning with the agency's name"),
  onJob(1042, "moved", "Hamish McAllister", "moved the install to a day later"),
  onJob(1054, "added", "Lachlan Davies", "put you on this job"),
  onJob(1043, "approved", "Priya Raman", "approved the proof of the registration counter"),
  onJob(1055, "notReady", "Zovri", "The install is in 5 days and 2 lines aren't ready"),
  onJob(1054, "changes", "Oliver Pratt", "asked for a larger logo on the registration counter"),
  onJob(1054, "approved", "Oliver Pratt", "approved the proof of the welcome wall"),
  request("thread-shared-1", "Jeanne Moreau", "asked for a price for a food truck wrap"),
  onJob(1055, "moved", "Tevita Fonoti", "moved the install to before the gates open"),
  onJob(1042, "changes", "Amira Haddad", "asked for the new phone number on the A-frames"),
  onJob(1042, "approved", "Amira Haddad", "approved the proof of the raised letters"),
  onJob(1047, "added", "Sofia Marino", "put you on this job"),
  onJob(1044, "approved", "Beatrix van der Westhuizen-Montgomery", "approved the proof of the patrol flags"),
  request("thread-office-7", "Beatrix van der Westhuizen-Montgomery", "asked for flags for the nippers"),
  onJob(1048, "approved", "Marcus Lee", "approved the proof of the lease boards"),
];

/**
 * Index 2 comes ten hours before the starting time, index 6 thirty hours.
 */
const HOURS_APART = 5;

/** What installers hear of. */
const TOLD_ON_SITE = TOLD.filter(({ kind = "" }) => INSTALL_KINDS.includes(kind)).slice(0, 6);

/** The office and the owner hear most; the printer has been told nothing yet. */
export function sampleNotifications(business: Business): StoredNotification[] {
  // Threads count from their latest inbound message, since that is the one the notification tells
  // of. A thread without one maps to undefined and falls back to the spacing by index.
  const cameAt = new Map([
    ...sampleThreads(business).map(
      ({ _id, messages }) => [_id, messages.findLast(({ direction }) => direction === "inbound")?.sentAt] as const,
    ),
    ...sampleTeamMessages(business).map(({ _id, at }) => [_id, at] as const),
  ]);
  // The position decides both id and read state: the first four and the ninth are unread. For
  // office and owner the ninth is the install in 5 days. The installer's list stops at six, so
  // there the first four are unread and the last two read.
  return Object.entries({ office: TOLD, owner: TOLD, installer: TOLD_ON_SITE }).flatMap(([staffId, all]) =>
    all.map(({ source = "", ...told }, index) => ({
      ...told,
      _id: `${staffId}-told-${index + 1}`,
      staffId,
      at: cameAt.get(source) ?? business.past(0, "07:50") - index * HOURS_APART * 3_600_000,
      read: index > 3 && index !== 8,
    })),
  );
}
