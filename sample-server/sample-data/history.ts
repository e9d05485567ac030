/*
 * Turns a fixed table of earlier edits into the change records that the sample business starts
 * with. A day and a clock time become one moment through the `at` of the business, so -21 and
 * "09:14" are worked out when `sampleHistory` is called.
 */
import type { Business } from "../business";
import type { Change } from "../history";

/**
 * The id gets `change-` put before it, so "made" ends up as `change-made`.
 */
const CHANGES: [id: string, entityId: string, day: number, time: `${number}:${number}`, by: string, summary: string][] =
  [
    ["made", "job-1042", -21, "09:14", "Tom Whitfield", "Made the job from an e-mail"],
    ["quoted", "job-1042", -18, "15:30", "Tom Whitfield", "Sent the quote to Amira Haddad"],
    ["won", "job-1042", -14, "10:05", "Grace Okafor", "Moved the job from Quote sent to In progress"],
    ["size", "line-1042-1", -9, "13:41", "Mei Tanaka", "Changed the width of Fascia sign from 4000 to 4200 mm"],
    ["dock", "job-1042", -1, "16:02", "", "Added the loading dock from an e-mail"],
    ["summit", "job-1043", -3, "08:20", "Grace Okafor", "Moved the install to the day before the event"],
  ];

/** What was changed before the server started. It can't be taken back. */
export const sampleHistory = ({ at }: Business): Change[] =>
  CHANGES.map(([id, entityId, day, time, name, summary]) => ({
    _id: `change-${id}`,
    entityId,
    summary,
    at: at(day, time),
    by: name ? { name } : {},
    steps: [],
  }));
