import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import type { ProgressJob, ProgressStation } from "@/records/job-progress";
import { jobDateHere } from "@/records/kept-days";
import type { Instant } from "@/records/time";
import { dateAs, namesNoTime, toDate } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { sum } from "@/words/sum";

/** The parts of the board, in order. */
export const PROGRESS_GROUPS = [
  { key: "make", label: "In progress" },
  { key: "sell", label: "Quoting" },
  { key: "bill", label: "To invoice" },
] as const;
export type ProgressGroup = (typeof PROGRESS_GROUPS)[number]["key"];

const stationOf = ({ station }: ProgressJob, stations: readonly ProgressStation[]) =>
  stations.find(({ key }) => key === station);

export const colourOf = (job: ProgressJob, stations: readonly ProgressStation[]): string =>
  stationOf(job, stations)?.color ?? "#94A3B8";

export const groupOf = (job: ProgressJob, stations: readonly ProgressStation[]): string =>
  stationOf(job, stations)?.group ?? "sell";

export const isBeingMade = ({ stage }: ProgressJob): boolean => stage === "in_progress";

/** The soonest due first, those without a day last. */
export const inDueOrder = (jobs: readonly ProgressJob[]): ProgressJob[] => {
  const due = (job: ProgressJob) => job.due || Number.POSITIVE_INFINITY;
  return [...jobs].sort((one, other) => (due(one) === due(other) ? 0 : due(one) - due(other)));
};

/** "Printing · 3 lines, 2 done". */
export function upTo(job: ProgressJob, stations: readonly ProgressStation[]): string {
  const words = stationOf(job, stations)?.label ?? job.station;
  if (!isBeingMade(job)) return words;
  if (job.station === "done") return job.total ? "All done" : "No lines yet";
  const here = `${words} · ${counted(job.lines?.[job.station] ?? 0, "line")}`;
  return job.done ? `${here}, ${job.done} done` : here;
}

/** How much of a job is made, from 0 to 1: each line counts by how far along the workshop it is. */
export function madeShare(job: ProgressJob, stations: readonly ProgressStation[]): number {
  if (job.stage === "to_invoice") return 1;
  const making = stations.filter(({ group }) => group === "make");
  if (!isBeingMade(job) || !job.total || making.length < 2) return 0;
  const made = sum(making.map(({ key }, index) => ((job.lines?.[key] ?? 0) * index) / (making.length - 1)));
  return Math.min(1, Math.max(0, made / job.total));
}

const DAY = 24 * 60 * 60 * 1000;

/** Nothing for a job without a day. One that is due at a time is as far off as its hours. */
export function dueWords({ due, overdue }: ProgressJob, now: Instant): string | undefined {
  if (!due || !toDate(due)) return undefined;
  const at = new Date(jobDateHere(due));
  const days = namesNoTime(at) ? differenceInCalendarDays(at, now) : Math.round((due - now) / DAY);
  if (overdue) return days === 0 ? "Due today" : `${counted(Math.abs(days), "day")} late`;
  if (days === 0) return "Today";
  return days === 1 ? "Tomorrow" : dateAs(at, "EEE d MMM");
}
