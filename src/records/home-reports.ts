import type { BookedInstall } from "./install-days";
import type { JobCodeParts } from "./jobs";
import type { Day, Instant } from "./time";

/** Who somebody is on Home: what they do decides what it starts with. */
export interface HomeMe {
  /** "management", "production", "printer" or "install". */
  position?: string;
  name?: string;
}

interface Worth {
  count: number;
  /** In dollars; missing for those who don't see prices. */
  value?: number;
}

/** A job as Home lists it. */
export interface HomeJobEntry extends JobCodeParts {
  _id: string;
  name: string;
  customer?: string;
}

/** How the business's jobs stand, and which of them are due in the next week. */
export interface HomeManagementReport {
  tiles: { toQuote: Worth; quoteSent: Worth; inProgress: Worth & { overdue?: number }; toInvoice: Worth };
  days: { day: Day; jobs: HomeJobEntry[] }[];
}

/** A line of a job as Home lists it. */
export interface HomeLine {
  name: string;
  phase?: string;
  /** Older lines carry this in place of a phase. */
  stage?: string;
  job: HomeJobEntry;
}

/** What is being made, and what its artwork waits for. */
export interface HomeProductionReport {
  tiles: {
    inProgress: number;
    dueThisWeek: number;
    needArtwork: number;
    awaitingSignOff: number;
    overdue?: number;
  };
  needArtwork: HomeLine[];
  /** Their proof is with the customer. */
  awaitingSignOff: HomeLine[];
}

/** What waits for the printers, and what is on them. */
export interface HomePrinterReport {
  tiles: { ready: number; printing: number };
  ready: HomeLine[];
  printing: HomeLine[];
}

/** An e-mail conversation that waits for the user's answer. */
export interface NeedsReplyEntry {
  /** The conversation's. */
  _id: string;
  subject?: string;
  fromName?: string;
  from?: string;
  summary?: string;
  /** When its last message came. */
  at: Instant;
}

/** The installs to come, and how many of them are today and this week. */
export interface HomeInstallReport {
  tiles: { today: number; week: number };
  jobs: BookedInstall[];
}
