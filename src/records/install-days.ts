import type { ClockTime, Day, Instant } from "./time";

export type InstallDayKind = "install" | "bump_out";

export const isInstallDayKind = (kind: string | undefined): kind is InstallDayKind =>
  kind === "install" || kind === "bump_out";

/** A day on which a job goes up, or comes down again. */
export interface InstallDay {
  id: string;
  /** Its number among the job's days, from 1. */
  n: number;
  /** An install unless it says otherwise. */
  kind?: InstallDayKind;
  name?: string;
  day: Day;
  from?: ClockTime;
  to?: ClockTime;
  /** To be confirmed. */
  tbc?: boolean;
  /** How many lines are on it. */
  count: number;
  note?: string;
  people?: { name?: string }[];
}

/** The install step of a line, with the day it is done on. */
export interface InstallLine {
  itemId: string;
  /** Missing when the line has no install step yet. */
  stepId?: string;
  /** The line's ID on the job. */
  code?: string;
  name: string;
  /** The step's name. */
  step?: string;
  dayId?: string;
  /** A day or hours of its own; without, it keeps to its day's. */
  slot?: { day: Day; from?: ClockTime; to?: ClockTime };
  /** The line has no install step; it gets one when it is put on a day. */
  addsStep?: boolean;
}

/** An install day as the calendar reads it, with the job it is on. */
export interface DatedInstallDay extends Omit<InstallDay, "id" | "count" | "people"> {
  jobId: string;
  dayId: string;
  /** How many such days the job has. */
  of: number;
  /** Set when the day is of one of the business's own types. */
  typeName?: string;
  lines: InstallLine[];
  stage?: string;
  number?: number;
  /** The job's name. */
  job: string;
}

/** A job with its next install, for those who drive there. */
export interface BookedInstall {
  _id: string;
  name: string;
  /** The job's code, written out. */
  code?: string;
  at: Instant;
  customer?: string;
  /** The install address. */
  site?: string;
  /** How many lines go up, and how many of them are ready. */
  lines?: number;
  installed?: number;
  contacts?: { name?: string; mobile?: string }[];
}
