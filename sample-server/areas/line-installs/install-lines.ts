import type { InstallLine } from "../../../src/records/install-days";
import type { Visit } from "../../engine/store";
import type { InstallStep, StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { dayOfStep } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";

export const INSTALL_STEP = "Installation";

/** A job's lines as they go up, each with the day that it is on. */
export const installLinesOf = (jobId: string, dates: StoredJobDate[], { list }: Pick<Visit, "list">): InstallLine[] =>
  list(entities, { parentId: jobId, kind: "item" })
    .filter(isMade)
    .flatMap((line) => {
      const steps = line.installSteps ?? [];
      return steps.length ? steps.map((step) => lineOf(line, dates, step)) : { ...lineOf(line, dates), addsStep: true };
    });

const isMade = ({ status, stage, attributes }: StoredEntity) =>
  status !== "archived" && stage !== "cancelled" && attributes?.item_type !== "service";

function lineOf({ _id, name, attributes }: StoredEntity, dates: StoredJobDate[], step?: InstallStep): InstallLine {
  const date = dayOfStep(step, dates);
  const isPut = date && date._id === step?.dayId;
  const isOwn = isPut && (step.from || date !== dayOfStep(undefined, dates));
  const code = attributes?.item_code;
  return {
    ...{ itemId: _id, name, stepId: step?.id, step: step?.name, dayId: date?._id },
    code: typeof code === "string" ? code : undefined,
    slot: isOwn ? { day: date.day, from: step.from, to: step.to } : undefined,
  };
}
