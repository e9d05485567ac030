import { isSameDay } from "date-fns/isSameDay";
import type { CalendarEvent } from "@/records/calendar-events";
import type { DatedInstallDay } from "@/records/install-days";
import type { DatedJobDate } from "@/records/job-dates";
import type { DatedJob } from "@/records/jobs";
import { jobStage } from "@/records/status-words";
import type { Instant } from "@/records/time";
import type { Todo } from "@/records/todos";
import { dateAs } from "@/screen-kit/words";
import { type AgendaEntry, type Placed, startOf } from "./agenda-entry";
import { eventEntries } from "./event-entries";
import { type Fortnight, isIn } from "./fortnight";
import { attributeEntries, installEntry, type JobRowOptions, jobDateEntry } from "./job-entries";

/** Everything that falls on the days of a fortnight, as far as it has been read. */
export interface AgendaReads {
  events?: CalendarEvent[];
  jobs?: DatedJob[];
  installs?: DatedInstallDay[];
  dates?: DatedJobDate[];
  todos?: Todo[];
}

interface AgendaOptions extends JobRowOptions {
  fortnight: Fortnight;
  /** The midnight that today began with. */
  today: Instant;
}

/** A day that has something on. */
interface AgendaDay {
  day: Instant;
  title: string;
  entries: AgendaEntry[];
}

/** What the calendar lists: the days in their order, each with its entries from first to last. */
export function agendaOf(reads: AgendaReads, options: AgendaOptions): AgendaDay[] {
  const days: AgendaDay[] = [];
  let nextDay = Number.NEGATIVE_INFINITY;
  for (const entry of entriesOf(reads, options).sort((a, b) => a.at - b.at)) {
    if (entry.at >= nextDay) {
      const day = new Date(entry.at).setHours(0, 0, 0, 0);
      nextDay = new Date(day).setHours(24);
      const words = dateAs(day, "EEEE d MMMM");
      days.push({ day, title: isSameDay(day, options.today) ? `Today · ${words}` : words, entries: [] });
    }
    days.at(-1)?.entries.push(entry);
  }
  return days;
}

function entriesOf(reads: AgendaReads, options: AgendaOptions): AgendaEntry[] {
  const { events = [], jobs = [], installs, dates = [], todos = [] } = reads;
  const { fortnight, today } = options;
  const inFortnight = ({ at }: AgendaEntry) => isIn(fortnight, at);

  const jobsById = new Map(jobs.map((job) => [job._id, job]));
  const installDays = placed(installs ?? [], fortnight);
  const hasInstallDay = new Set(installDays.map(({ jobId }) => jobId));
  const isReplaced = new Set(dates.map(({ jobId, replaces }) => `${jobId} ${replaces}`));
  const hasOwnRow = (jobId: string) => (key: string) =>
    isReplaced.has(`${jobId} ${key}`) || (key === "install_date" && (!installs || hasInstallDay.has(jobId)));

  return [
    // What lasts all day on the day after these is asked for, too, by a phone further west.
    ...eventEntries(events).filter(({ at }) => at < fortnight.to),
    ...installDays.map((install) => installEntry(install, jobsById.get(install.jobId), options)),
    ...jobs.flatMap((job) => attributeEntries(job, hasOwnRow(job._id), options)).filter(inFortnight),
    ...placed(dates, fortnight).map(jobDateEntry),
    ...todos.flatMap((todo) => todoEntries(todo, today)).filter(inFortnight),
  ];
}

/** Those that begin in the fortnight, of jobs that aren't over. */
const placed = <Dated extends { day: string; from?: string; stage?: string }>(
  rows: Dated[],
  fortnight: Fortnight,
): Placed<Dated>[] =>
  rows.flatMap((row) => {
    const at = startOf(row.day, row.from);
    return at !== undefined && isIn(fortnight, at) && !jobStage(row.stage)?.terminal ? { ...row, at } : [];
  });

/** One that is overdue stands on its own day, and again first thing today. */
function todoEntries(todo: Todo, today: Instant): AgendaEntry[] {
  const { id, text: title, dueDay, dueTime, done } = todo;
  const due = startOf(dueDay, dueTime);
  const day = startOf(dueDay);
  if (due === undefined || day === undefined) return [];
  const entry = { key: `todo:${id}`, at: due, title, todo };
  return !done && day < today ? [entry, { ...entry, key: `todo:${id}:today`, at: today }] : [entry];
}
