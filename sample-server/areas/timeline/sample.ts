import type { Business } from "../../engine/business";
import type { Change } from "../../engine/history";

const CHANGES: [id: string, entityId: string, day: number, time: `${number}:${number}`, by: string, summary: string][] =
  [
    ["made", "job-1042", -21, "09:14", "Tom Whitfield", "Made the job from an e-mail"],
    ["quoted", "job-1042", -18, "15:30", "Tom Whitfield", "Sent the quote to Amira Haddad"],
    ["won", "job-1042", -14, "10:05", "Grace Okafor", "Moved the job from Quote sent to In progress"],
    ["size", "line-1042-1", -9, "13:41", "Mei Tanaka", "Changed the width of Fascia sign from 4000 to 4200 mm"],
    ["dock", "job-1042", -1, "16:02", "", "Added the loading dock from an e-mail"],
    ["summit", "job-1043", -3, "08:20", "Grace Okafor", "Moved the install to the day before the event"],
  ];

type SampleChange = (typeof CHANGES)[number];

const DONE = ["Moved a wharf to another day", "Changed the notes", "Added a photo of the old sign", "Ordered posts"];
const STAFF = ["Tom Whitfield", "Mei Tanaka", "Grace Okafor", "Dan Kowalski-Featherstonehaugh"];

/** A job that somebody changes several times a day. */
const longHistory = (jobId: string, count: number): SampleChange[] =>
  Array.from({ length: count }, (_, n) => [
    ...([`${jobId}-${n}`, jobId, -1 - Math.floor(n / 6), `${8 + (n % 6)}:20`] as const),
    ...([STAFF[n % STAFF.length] ?? "", DONE[n % DONE.length] ?? ""] as const),
  ]);

/** What was changed before the server started. It can't be taken back. */
export const sampleHistory = ({ at }: Business): Change[] =>
  [...CHANGES, ...longHistory("job-1056", 300)].map(([id, entityId, day, time, name, summary]) => ({
    _id: `change-${id}`,
    entityId,
    summary,
    at: at(day, time),
    by: name ? { name } : {},
    steps: [],
  }));
