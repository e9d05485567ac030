import type { Visit, Writer } from "../../engine/store";
import { type Row, table } from "../../engine/table";

/** What people have said of how a line is made, under its id, so that nobody is asked twice. */
interface StepChoices extends Row {
  /** It isn't made like the earlier lines of its name. */
  notLikePast?: boolean;
  /** Its steps are right, whatever its words say. */
  keepsSteps?: boolean;
  /** The kinds of step that somebody took off, and that don't come back by themselves. */
  takenOff?: string[];
}

const stepChoices = table<StepChoices>("step-choices", () => []);

export const choicesOn = (lineId: string, { list }: Pick<Visit, "list">): Partial<StepChoices> =>
  list(stepChoices, { _id: lineId })[0] ?? {};

export function setChoices({ add, list, patch }: Writer, lineId: string, choices: Partial<StepChoices>): void {
  if (list(stepChoices, { _id: lineId }).length) patch(stepChoices, lineId, choices);
  else add<StepChoices>(stepChoices, { ...choices, _id: lineId });
}
