import { changeDates } from "../../sample-server/areas/job-dates/dates-of-jobs";
import type { StoredJobDate } from "../../sample-server/areas/job-dates/rows";
import type { Writer } from "../../sample-server/engine/store";

/** For `business.colleague`: somebody else changes one date of a job. */
export const changesDate = (jobId: string, id: string, changes: Partial<StoredJobDate>) => (records: Writer) =>
  changeDates(records, jobId, Date.now(), (dates) =>
    dates.map((date) => (date._id === id ? { ...date, ...changes } : date)),
  );
