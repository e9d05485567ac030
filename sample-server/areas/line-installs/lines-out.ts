import type { Visit } from "../../engine/store";
import { dayOfStep, dayWithoutStep } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { linesToMake, type StoredLine } from "../lines/job-lines";
import { madeAt, type StepWithProcess, stepsOutOf } from "../routes/line-steps";

type Reader = Pick<Visit, "list">;

/** A line as it goes up or is delivered, with its step for that where it has one, and the job's date for it. */
export interface LineOut extends Partial<StepWithProcess> {
  line: StoredLine;
  date?: StoredJobDate;
}

/** A line goes out as its own steps say, on a day for each; what has none goes along with the rest of the job. */
export const linesOut = (jobId: string, dates: StoredJobDate[], records: Reader): LineOut[] =>
  linesToMake(jobId, records).flatMap((line): LineOut[] => {
    const own = stepsOutOf(line._id, records);
    return own.length
      ? own.map((one) => ({ line, ...one, date: dayOfStep(one, dates) }))
      : [{ line, date: dayWithoutStep(dates, madeAt(line, records)) }];
  });

/** What goes up, comes down or is delivered on one of the dates. */
export const linesOn = ({ _id, jobId }: StoredJobDate, dates: StoredJobDate[], records: Reader): LineOut[] =>
  linesOut(jobId, dates, records).filter(({ date }) => date?._id === _id);
