/*
 * Invents 26 days of work for the team, from the oldest day up to yesterday. For each day teamDays
 * takes the next of five jobs, lets dayOn write the entries and adds the day and an id. Everything
 * follows from the number of days ago, with no chance in it, so the same history comes out every
 * time. When that number divides by seven, just the last two entries of the day are kept.
 */
import type { ClockTime } from "../../../src/records/time";
import { pick } from "../../engine/pick";
import { ASSISTANT_ID } from "../orgs/staff";
import type { SampleChange } from "./rows";

/** For how many days back everybody's work is known. */
const DAYS = 26;

/**
 * The time stands alone here, because teamDays puts the day in front of it.
 */
type Done = Omit<SampleChange, "id" | "at"> & { at: ClockTime };

/** The jobs that most happens on, a different one each day. */
const JOBS = ["1043", "1051", "1053", "1055", "1048"];

/** What comes up again and again, about something else each time. */
const NOTES = ["the wall", "the corners", "the old screw holes", "the colour of the frame", "the way in", "the power"];
/**
 * The ids should be those of sample threads, since the timeline drops a thread that it can't find.
 */
const ANSWERS = [
  ["thread-permit", "Council permit"],
  ["thread-office-1", "For lease boards: Rowe Street"],
  ["thread-shared-4", "Honour board, names to add"],
  ["thread-cafe-2", "Invoice for the new menu"],
] as const;
/**
 * A company is added on days 24, 16 and 8, which pick numbers 3, 2 and 1. The entry is built
 * before each looks at the day, so pick is also called with fractions such as 1/8, and that result
 * is thrown away.
 */
const FOUND = ["company-velo", "company-luna", "company-kirra"];

/** An ordinary day, on which everybody changes a thing here and there. */
function dayOn(number: string, day: number): Done[] {
  // A job returns every fifth day: 26 days ago and 21 days ago both give 1051.
  const [job, line] = [`job-${number}`, `line-${number}-1`];
  const [threadId, subject] = pick(ANSWERS, day);
  /** What doesn't happen every day. */
  const each = (days: number, ...done: Done[]) => (day % days ? [] : done);
  // Keep the entries in order of time, as the short days take theirs from the end: 14 days ago
  // that leaves the costing at 14:10 and the note at 16:40. The move to In progress happens on
  // days 22 to 26 alone, five days in a row, so each of the five jobs gets it exactly once.
  return [
    { at: "07:05", by: "installer", kind: "files", entityId: job, summary: `Added ${2 + (day % 7)} photos` },
    { at: "07:40", kind: "other", entityId: job, summary: "Updated the drive times" },
    {
      at: "08:02",
      kind: "edited",
      entityId: "job-1043",
      summary: "Moved the bump in to 6 am",
      because: { threadId: "thread-summit-6", name: "Priya Raman", email: "priya@fieldworkevents.example" },
    },
    {
      at: "08:15",
      by: "office",
      kind: "edited",
      entityId: job,
      summary: `Changed the delivery to ${7 + (day % 5)} am`,
    },
    {
      at: "08:31",
      by: "office",
      kind: "edited",
      entityId: "job-1055",
      summary: `Changed the loading dock to Gate ${2 + (day % 4)}`,
    },
    { at: "10:20", by: "priyanka", kind: "added", entityId: job, summary: `Added ${2 + (day % 4)} lines` },
    ...each(8, {
      at: "11:45",
      by: "lachlan-davies",
      kind: "created",
      entityId: pick(FOUND, day / 8),
      summary: "Added the company",
    }),
    {
      at: "13:05",
      by: ASSISTANT_ID,
      kind: "message",
      entityId: job,
      summary: "Drafted an answer about the colours",
      askedBy: { name: "Tom Whitfield" },
    },
    {
      at: "13:30",
      by: "office",
      kind: "message",
      summary: "Sent an answer",
      thread: { _id: threadId, subject },
    },
    ...each(2, { at: "14:10", by: "sofia", kind: "money", entityId: job, summary: "Worked out what the job costs" }),
    ...(day > DAYS - JOBS.length
      ? [{ at: "15:25", by: "owner", kind: "status", entityId: job, summary: "Moved the job to In progress" } as const]
      : []),
    ...each(3, { at: "16:00", by: ASSISTANT_ID, kind: "files", entityId: line, summary: "Filed the new artwork" }),
    { at: "16:40", by: "hamish", kind: "note", entityId: line, summary: `Wrote a note about ${pick(NOTES, day)}` },
  ];
}

/** What the team has done over the last weeks. Little of it on Sundays. */
export const teamDays = (): SampleChange[] =>
  Array.from({ length: DAYS }, (_, index) => DAYS - index).flatMap((ago) =>
    dayOn(JOBS[ago % JOBS.length] ?? "", ago)
      .slice(ago % 7 ? 0 : -2)
      .map(({ at, ...done }, index) => ({ ...done, id: `day-${ago}-${index}`, at: [-ago, at] })),
  );
