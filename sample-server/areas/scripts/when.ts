/*
 * Puts what sets a script off into words: a timetable from its days and hour, a fixed sentence
 * from PLAIN, or else the stage that a job moves to.
 */
import {
  HOUR_UNLESS_SAID,
  SCRIPT_STAGES,
  type ScriptDetail,
  type ScriptTrigger,
  STAGE_UNLESS_SAID,
} from "../../../src/records/scripts";
import { capitalised } from "../../../src/words/capitalised";

const PLAIN: Partial<Record<ScriptTrigger, string>> = {
  print_file: "When a print file is made",
  artwork: "When artwork lands on a line",
  line: "From a button on a line",
  job: "From a button on a job",
};

export function whenWords(
  runsWhen: ScriptTrigger,
  { stage, days = [], hour = HOUR_UNLESS_SAID }: ScriptDetail,
): string {
  if (runsWhen === "timetable") return `${days.map(capitalised).join(", ")} at ${hour}:00`;
  // A script without a stage is worded with STAGE_UNLESS_SAID.
  const wanted = SCRIPT_STAGES.find(({ key }) => key === (stage ?? STAGE_UNLESS_SAID));
  return PLAIN[runsWhen] ?? `When a job moves to ${wanted?.label}`;
}
