import type { Instant } from "./time";

/** Something that the server has found to need a person. */
export interface Alert {
  _id: string;
  title: string;
  /** Holds links to what it is about. */
  body?: string;
  kind?: string;
  /** "critical", "info" or anything in between. */
  severity: string;
  /** Alerts with the same key stand together. */
  group?: string;
  /** What several of them are called: "jobs past their due date". */
  groupMany?: string;
  groupSeeAll?: { label: string };
  /** It is for the user, and not for whoever gets to it first. */
  forMe: boolean;
  why?: string;
  forWho?: string;
  lastSeenAt?: Instant;
  /** How often it was raised. */
  seenCount?: number;
  /** Who looks after it. */
  claimedBy?: string;
  claimedName?: string;
  claimedAt?: Instant;
  projectId?: string;
  requestId?: string;
}

/** Until when an alert can be put off. */
export const ALERT_SNOOZES = [
  { key: "5m", label: "In 5 minutes" },
  { key: "30m", label: "In 30 minutes" },
  { key: "1h", label: "In 1 hour" },
  { key: "tomorrow", label: "Tomorrow", subtitle: "9 am" },
  { key: "next_monday", label: "Next Monday", subtitle: "9 am" },
] as const;
export type AlertSnooze = (typeof ALERT_SNOOZES)[number]["key"];
