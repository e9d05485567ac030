import { openScreen } from "@/app-frame/opening/open-screen";
import type { JobDate } from "@/records/job-dates";

/** What the sheet of one date is opened with; without an `id` it adds a date. */
export type JobDateParams = {
  jobId: string;
  id?: string;
  kind?: string;
  typeKey?: string;
  title?: string;
  day?: string;
  from?: string;
  to?: string;
  note?: string;
  /** "1" when the day isn't confirmed yet. */
  tbc?: string;
  /** The ids of who is on it, with commas between. */
  people?: string;
  /** How many lines are booked on it. */
  lines?: string;
};

export function openDate(jobId: string, date?: JobDate): void {
  openScreen("/job-date", { jobId, ...(date && paramsOf(date)) });
}

export const paramsOf = (date: JobDate) =>
  ({
    id: date.id,
    kind: date.kind,
    typeKey: date.typeKey ?? date.kind,
    title: date.name,
    day: date.day,
    from: date.from ?? "",
    to: date.to ?? "",
    note: date.note ?? "",
    tbc: date.tbc ? "1" : "",
    people: (date.people ?? []).flatMap(({ userId }) => userId ?? []).join(","),
    lines: String(date.lines ?? 0),
  }) satisfies Omit<JobDateParams, "jobId">;
