import { startOfDay } from "date-fns/startOfDay";
import { canBeOverdue } from "../../../src/records/status-words";
import type { Instant } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { typeOf } from "./date-types";
import { datesOf, instantOf, replacedBy } from "./dates-of-jobs";
import type { StoredJobDate } from "./rows";

type Reader = Pick<Visit, "list" | "now">;

/** One of a job's dates as lists name it. */
export interface NamedDate {
  at: Instant;
  label: string;
  /** The attribute of the job that it stands for. */
  key?: string;
}

/** Whether a job is late without it. What only leads there, as a site measure does, isn't always ticked off. */
const isDeadline = ({ kind, type }: StoredJobDate): boolean =>
  type === "due" || (type === undefined && kind !== "ready_by" && kind !== "artwork_due");

/** The dates that a job still waits for, first to last. */
function openDatesOf(job: StoredEntity, reader: Reader) {
  const dates = datesOf(job, reader);
  return dates
    .filter(({ done }) => !done)
    .map((date) => ({
      at: instantOf(date.day),
      label: typeOf(date).label,
      key: replacedBy(date, dates),
      isDeadline: isDeadline(date),
    }));
}

/** A job's next date, or the last that has passed. What leads to the others counts where there is nothing else. */
export function dateOf(job: StoredEntity, reader: Reader): NamedDate | undefined {
  const open = openDatesOf(job, reader);
  const deadlines = open.filter((date) => date.isDeadline);
  const dates = deadlines.length ? deadlines : open;
  return dates.find(({ at }) => at >= startOfDay(reader.now).getTime()) ?? dates.at(-1);
}

/** The first date that a job has missed; without one it isn't late. */
export function missedDateOf(job: StoredEntity, reader: Reader): NamedDate | undefined {
  const first = canBeOverdue(job) ? openDatesOf(job, reader).find((date) => date.isDeadline) : undefined;
  return first && first.at < startOfDay(reader.now).getTime() ? first : undefined;
}

/** The date that a job is filed under: another one ahead doesn't make up for one that it has missed. */
export const filedUnder = (job: StoredEntity, reader: Reader): NamedDate | undefined =>
  missedDateOf(job, reader) ?? dateOf(job, reader);
