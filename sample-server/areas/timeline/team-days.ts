import type { ClockTime } from "../../../src/records/time";
import { ASSISTANT_ID } from "../orgs/staff";
import type { SampleChange } from "./rows";

/** For how many days back everybody's work is known. */
const DAYS = 26;

type Done = Omit<SampleChange, "id" | "at"> & { at: ClockTime };

/** The jobs that most happens on, a different one each day. */
const JOBS = ["1043", "1051", "1053", "1055", "1048"];

const STEPS = ["Print", "Laminate", "Cut", "Pack"];

/** An ordinary day. Somebody ticks step after step, others change a thing here and there. */
function dayOn(number: string, day: number): Done[] {
  const [job, line] = [`job-${number}`, `line-${number}-1`];
  const ticks = STEPS.map(
    (step, index): Done => ({
      at: `09:${10 + index * 12}`,
      by: "printer",
      kind: "steps",
      entityId: line,
      summary: `Ticked ${step}`,
    }),
  );
  return [
    { at: "07:05", by: "installer", kind: "files", entityId: job, summary: "Added 6 photos" },
    { at: "07:40", kind: "other", entityId: job, summary: "Updated the drive times" },
    {
      at: "08:02",
      kind: "edited",
      entityId: "job-1043",
      summary: "Moved the bump in to 6 am",
      because: { threadId: "thread-summit-6", name: "Priya Raman", email: "priya@fieldworkevents.example" },
    },
    { at: "08:15", by: "office", kind: "edited", entityId: job, summary: "Changed the delivery to 10 am" },
    { at: "08:31", by: "office", kind: "edited", entityId: "job-1055", summary: "Changed the loading dock to Gate 4" },
    ...ticks,
    { at: "10:20", by: "priyanka", kind: "added", entityId: job, summary: "Added 3 lines" },
    { at: "11:45", by: "lachlan-davies", kind: "created", entityId: "company-velo", summary: "Added the company" },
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
      thread: { _id: "thread-permit", subject: "Council permit" },
    },
    { at: "14:10", by: "sofia", kind: "money", entityId: job, summary: "Recorded a payment of $1,240" },
    { at: "15:25", by: "owner", kind: "status", entityId: job, summary: "Moved the job to In progress" },
    ...(day % 3
      ? []
      : [{ at: "16:00", by: ASSISTANT_ID, kind: "files", entityId: line, summary: "Filed the new artwork" } as const]),
    { at: "16:40", by: "hamish", kind: "note", entityId: line, summary: "Wrote a note about the wall" },
  ];
}

/** What the team has done over the last weeks. Little of it on Sundays. */
export const teamDays = (): SampleChange[] =>
  Array.from({ length: DAYS }, (_, index) => DAYS - index).flatMap((ago) =>
    dayOn(JOBS[ago % JOBS.length] ?? "", ago)
      .slice(ago % 7 ? 0 : -2)
      .map(({ at, ...done }, index) => ({ ...done, id: `day-${ago}-${index}`, at: [-ago, at] })),
  );
