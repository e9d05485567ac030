import type { HourRange, Instant } from "./time";
import type { WebAppLink } from "./web-app-link";

/** Something that the user was told, on the phone or here alone. */
export interface Notification {
  _id: string;
  /** Who or what it is from. */
  who: string;
  summary: string;
  jobCode?: string;
  jobName?: string;
  jobId?: string;
  at: Instant;
  read: boolean;
  /** "urgent" or anything else; where it is missing, the kind decides. */
  urgency?: string;
  /** What happened: "job.late". */
  kind?: string;
  /** What it counts as among the unread ones: "mention". */
  type: string;
  /** What it is about. */
  href: WebAppLink;
}

export interface NotificationFeed {
  items: Notification[];
  unreadByType?: Record<string, number>;
}

export interface Choice {
  key: string;
  label: string;
  hint?: string;
}

/** What reaches the user, and how. */
export interface NotificationSettings {
  /** A key of `levels`: what buzzes the phone. */
  level: string;
  levels: Choice[];
  quiet?: HourRange | null;
  /** A key of `emailChoices`, where the business has them. */
  email?: string;
  emailChoices?: Choice[];
  emailUrgent?: boolean;
  /** Without a value there are no such e-mails. */
  briefing?: boolean | null;
  /** When the user stopped every e-mail, as ISO text. */
  emailsStopped?: string | null;
  /** The weekly e-mail of what's new. */
  news?: { gets: boolean; stopped?: string | null } | null;
  /** The kinds that don't buzz. */
  muted?: string[];
  /** The kinds that the user hears of at all; every kind when it is missing. */
  hearsKinds?: string[];
}

export interface NotificationKind {
  key: string;
  label: string;
  urgency?: string;
}
