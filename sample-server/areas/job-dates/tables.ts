import { table } from "../../engine/table";
import type { StoredJobDate } from "./rows";
import { sampleJobDates } from "./sample";

/** When a job is due is the office's to know, as it is among the job's attributes. */
export const jobDates = table<StoredJobDate>("job-date", sampleJobDates, (date, { role }) =>
  date.type === "due" && role.officeDates === false ? undefined : date,
);
