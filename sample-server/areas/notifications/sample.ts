import type { Notification } from "../../../src/records/notifications";
import type { Business } from "../../engine/business";
import { SAMPLE_JOBS } from "../entities/sample/jobs";

export interface StoredNotification extends Notification {
  staffId: string;
}

type Told = Omit<Notification, "_id" | "at" | "read">;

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
  const { id: jobId = "" } = SAMPLE_JOBS.find((job) => job.number === number) ?? {};
  const { type = "job", ...about } = KINDS[kind] ?? {};
  const href = `/app/projects/${jobId}${PAGES[type] ?? ""}`;
  return { who, summary, type, ...about, href, jobId };
}

const mention = (who: string, summary: string): Told => ({ who, summary, type: "mention", href: "/app/chat/general" });

const request = (who: string, summary: string): Told => ({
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
  mention("Mei Tanaka", "Can somebody bring the long ladder back?"),
  { ...onJob(1044, "late", "Zovri", "1 day past its due date"), urgency: "normal" },
  request("Marcus Lee", "asked for an awning with the agency's name"),
  onJob(1042, "moved", "Hamish McAllister", "moved the install to a day later"),
  onJob(1054, "added", "Lachlan Davies", "put you on this job"),
  onJob(1043, "approved", "Priya Raman", "approved the proof of the registration counter"),
  onJob(1055, "notReady", "Zovri", "The install is in 5 days and 2 lines aren't ready"),
  mention("Tevita Fonoti", "The truck is back from its service."),
  onJob(1045, "changes", "Goran Petrović", "asked for a larger phone number on the corflute signs"),
  onJob(1054, "approved", "Oliver Pratt", "approved the proof of the welcome wall"),
  request("Jeanne Moreau", "asked for a price for a food truck wrap"),
  onJob(1055, "moved", "Tevita Fonoti", "moved the install to before the gates open"),
  mention("Lachlan O'Brien", "The cutting table has a new blade. Go easy on the foam."),
  onJob(1049, "changes", "Sr Frances Doyle", "asked for the school's new colours on the banners"),
  onJob(1042, "approved", "Amira Haddad", "approved the proof of the raised letters"),
  onJob(1047, "added", "Sofia Marino", "put you on this job"),
  onJob(1044, "approved", "Beatrix van der Westhuizen-Montgomery", "approved the proof of the patrol flags"),
  mention("Mei Tanaka", "Who has the good squeegee?"),
  request("Beatrix van der Westhuizen-Montgomery", "asked for flags for the nippers"),
  onJob(1048, "approved", "Marcus Lee", "approved the proof of the lease boards"),
];

const HOURS_APART = 5;

/** Requests are no installer's work. */
const TOLD_ON_SITE = TOLD.filter(({ type }) => type !== "request").slice(0, 6);

/** The office and the owner hear most; the printer has been told nothing yet. */
export const sampleNotifications = ({ past }: Business): StoredNotification[] =>
  Object.entries({ office: TOLD, owner: TOLD, installer: TOLD_ON_SITE }).flatMap(([staffId, all]) =>
    all.map((told, index) => ({
      ...told,
      _id: `${staffId}-told-${index + 1}`,
      staffId,
      at: past(0, "07:50") - index * HOURS_APART * 3_600_000,
      read: index > 3 && index !== 8,
    })),
  );
