import type { Notification } from "../../../src/records/notifications";
import type { Business } from "../../engine/business";

export interface StoredNotification extends Notification {
  staffId: string;
}

type Told = Pick<Notification, "who" | "summary" | "type" | "href"> & Partial<Notification>;

const summit = {
  jobCode: "JP1043",
  jobName: "Coastal Futures Summit: stage, registration, wayfinding and sponsor walls for all three halls",
  jobId: "job-1043",
};
const cafe = { jobCode: "JP1042", jobName: "Brightwater Cafe: new shopfront", jobId: "job-1042" };

/** What happens to a sign business in a few days. */
const TOLD: Told[] = [
  {
    who: "Zovri",
    summary: "The install is tomorrow and 4 lines aren't ready",
    kind: "job.install_not_ready",
    type: "install",
    href: "/app/projects/job-1043/install",
    ...summit,
  },
  {
    who: "Amira Haddad",
    summary: "approved the proof of the window vinyl",
    kind: "proof.approved",
    type: "proof",
    href: "/app/projects/job-1042/items",
    ...cafe,
  },
  {
    who: "Mei Tanaka",
    summary: "Can somebody bring the long ladder back?",
    type: "mention",
    href: "/app/chat/general",
  },
  {
    who: "Zovri",
    summary: "3 days past its due date",
    kind: "job.late",
    urgency: "normal",
    type: "job",
    href: "/app/projects/job-1044",
    jobCode: "JP1044",
  },
  {
    who: "Seaside Surf & Coffee",
    summary: "asked for a price for a new shopfront sign",
    kind: "request.new",
    type: "request",
    href: "/app/queue",
  },
  {
    who: "Dan Kowalski-Featherstonehaugh",
    summary: "moved the install to Monday",
    kind: "install.moved",
    type: "install",
    href: "/app/projects/job-1042/install",
    ...cafe,
  },
  { who: "", summary: "A link that the app has no screen for", type: "other", href: "/app/settings/billing" },
  {
    who: "Grace Okafor",
    summary: "put you on this job",
    kind: "job.added",
    type: "job",
    href: "/app/projects/job-1042",
    ...cafe,
  },
];

const HOURS_APART = 5;

/** Requests are no installer's work. */
const TOLD_ON_SITE = TOLD.filter(({ type }) => type !== "request");

/** The office and the owner hear most; the printer has been told nothing yet. */
export const sampleNotifications = ({ past }: Business): StoredNotification[] =>
  [
    { staffId: "office", count: 40, told: TOLD },
    { staffId: "owner", count: 40, told: TOLD },
    { staffId: "installer", count: 6, told: TOLD_ON_SITE },
  ].flatMap(({ staffId, count, told }) =>
    Array.from({ length: count }, (_, index) => ({
      who: "Zovri",
      summary: "",
      type: "other",
      href: "",
      ...told[index % told.length],
      _id: `${staffId}-told-${index + 1}`,
      staffId,
      at: past(0, "07:50") - index * HOURS_APART * 3_600_000,
      read: index > 3 && index !== 8,
    })),
  );
