import type { DatedInstallDay, InstallDay, InstallDayKind, InstallLine } from "../records/install-days";
import { type Day, isClockTime, isDay } from "../records/time";
import { answers, flag, listOf, mutation, nullable, number, oneOf, optional, query, record, text } from "./call";

/** A day without a start has no set hours. */
const when = { day: isDay, from: optional(isClockTime), to: optional(isClockTime) };
const kind = oneOf<InstallDayKind>("install", "bump_out");

export interface InstallDaysReply {
  /** In the order shown. */
  days?: InstallDay[];
  lines: InstallLine[];
  /** The job's own install date. */
  jobDay?: Day;
  /** What the business calls its install step. */
  installStep?: string;
}

export const lineInstallsCalls = {
  "lineInstalls:forJob": query({ jobId: text }, answers<InstallDaysReply>()),
  /** Of every job between two instants, or of those that the user is on. */
  "lineInstalls:range": query({ from: number, to: number, everyJob: optional(flag) }, answers<DatedInstallDay[]>()),
  "lineInstalls:addDay": mutation({ jobId: text, ...when, kind, note: optional(text) }),
  /** The lines on the day move with it, and with `moveOthers` the job's other days by as many days. */
  "lineInstalls:changeDay": mutation({
    jobId: text,
    id: text,
    ...when,
    kind,
    moveOthers: optional(flag),
    note: optional(nullable(text)),
  }),
  /** Its lines go back to the job's install date. */
  "lineInstalls:removeDay": mutation({ jobId: text, id: text }),
  /** Puts lines on a day, perhaps with hours of their own; no day puts them back on the job's. */
  "lineInstalls:set": mutation({
    lines: listOf(record<{ itemId: string; stepId?: string }>()),
    ...when,
    day: nullable(isDay),
    dayId: optional(text),
  }),
};
