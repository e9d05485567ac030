import { clockOf, dayOf, type Instant } from "../../../src/records/time";
import type { Writer } from "../../engine/store";
import { changeDates } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import type { StoredEvent } from "./rows";

type Kept = Omit<StoredEvent, "_id">;

/** An install for a job stands among the job's install days as well, and moves there with its event. Gives that day's id. */
export function keepInstallDay(records: Writer, now: Instant, before?: Kept, after?: Kept): string | undefined {
  const jobId = after?.install ? after.jobId : undefined;
  const old = before?.dayId;
  if (old && before.jobId && before.jobId !== jobId)
    changeDates(records, before.jobId, now, (dates) => dates.filter(({ _id }) => _id !== old));
  if (!after || !jobId) return undefined;
  const _id = old ?? records.newId("date");
  const { userIds } = after;
  changeDates(records, jobId, now, (dates) => {
    const kept = dates.find((date) => date._id === _id);
    const day: StoredJobDate = { userIds, ...kept, _id, jobId, kind: "install", ...hoursOf(after) };
    return [...dates.filter((date) => date !== kept), day];
  });
  return _id;
}

function hoursOf({ allDay, startAt, endAt }: Kept) {
  const [start, end] = [new Date(startAt), new Date(endAt)];
  const day = dayOf(start);
  if (allDay) return { day, from: undefined, to: undefined };
  return { day, from: clockOf(start), to: dayOf(end) === day ? clockOf(end) : undefined };
}
