import { format } from "date-fns/format";
import type { Alert } from "../../../src/records/alerts";
import type { Day, Instant } from "../../../src/records/time";
import { type Row, table } from "../../engine/table";

export interface StoredAlert extends Row, Omit<Alert, "_id" | "forMe"> {
  /** Whom it is for; the team when it is left out. */
  staffId?: string;
  /** The e-mail or the draft that it is about. */
  about?: string;
  /** The day of the install that it is about. */
  day?: Day;
  /** Who has put it off, and until when. */
  snoozed?: Record<string, Instant>;
}

/** What is open, the newest first. */
export const alerts = table<StoredAlert>("alert", ({ at, day, past }) => [
  {
    _id: "alert-crane",
    severity: "critical",
    title: "The crane for Hoarding, Miller Street isn't confirmed and the install is today",
    body: "[[project:job-1045|Hoarding, Miller Street]]",
    kind: "install",
    day: day(0),
    forWho: "Whoever runs installs",
    lastSeenAt: past(0, "07:05"),
    seenCount: 3,
    projectId: "job-1045",
  },
  {
    _id: "alert-mail",
    severity: "warning",
    title: "Amira Haddad asks a second time whether the frosting is ready",
    body: "Passed up to you: /app/inbox/thr_frosting and [[project:job-1042|Brightwater Cafe: new shopfront]]",
    kind: "mail",
    about: "thr_frosting",
    staffId: "owner",
    why: "Tom passed it up to you",
    lastSeenAt: past(0, "08:40"),
    projectId: "job-1042",
  },
  {
    _id: "alert-approval",
    severity: "info",
    title: "A drafted email waits for your yes",
    kind: "approval",
    about: "approval-8",
    staffId: "owner",
    lastSeenAt: past(0, "07:40"),
  },
  {
    _id: "alert-install",
    severity: "warning",
    title: `Gala dinner installs on ${format(at(1, "00:00"), "EEEE")} and isn't ready`,
    kind: "unready",
    day: day(1),
    staffId: "office",
    why: "You run this job",
    lastSeenAt: past(0, "07:05"),
    projectId: "job-1054",
  },
  {
    _id: "alert-held",
    severity: "warning",
    title: "The flatbed has been down since its head hit the board",
    forWho: "The workshop",
    lastSeenAt: past(-1, "15:00"),
    claimedBy: "printer",
    claimedName: "Mei Tanaka",
    claimedAt: past(-1, "13:10"),
  },
]);
