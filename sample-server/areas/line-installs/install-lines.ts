import type { InstallLine } from "../../../src/records/install-days";
import { lineCode } from "../../../src/records/lines";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { dayOfStep } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { linesToMake } from "../lines/job-lines";
import { installStepsOf, type StepWithProcess } from "../routes/line-steps";

/** A job's lines as they go up, each with the day that it is on. */
export const installLinesOf = (jobId: string, dates: StoredJobDate[], records: Pick<Visit, "list">): InstallLine[] =>
  linesToMake(jobId, records).flatMap((line) => {
    const installs = installStepsOf(line._id, records);
    return installs.length
      ? installs.map((install) => lineOf(line, dates, install))
      : { ...lineOf(line, dates), addsStep: true };
  });

function lineOf(
  line: StoredEntity,
  dates: StoredJobDate[],
  { step, process }: Partial<StepWithProcess> = {},
): InstallLine {
  const date = dayOfStep(step, dates);
  const isPut = date && date._id === step?.dayId;
  const isOwn = isPut && (step.from || date !== dayOfStep(undefined, dates));
  return {
    itemId: line._id,
    name: line.name,
    stepId: step?._id,
    step: process?.name,
    dayId: date?._id,
    code: lineCode(line.attributes),
    slot: isOwn ? { day: date.day, from: step.from, to: step.to } : undefined,
  };
}
