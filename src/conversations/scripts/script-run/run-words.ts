/*
 * Turns a run and its calls into the sentences of the run's screen, as plain functions without
 * state. What started a run and the names of its statuses come from `script-words`.
 */
import type { Script, ScriptRun, ScriptToolCall } from "@/records/scripts";
import type { Instant } from "@/records/time";
import { ago } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { RUN_STATUS_WORDS, runStartedWords } from "../script-words";

export const runHeadline = ({ status, trial }: ScriptRun): string =>
  `${RUN_STATUS_WORDS[status]}${trial ? " · a trial: nothing was changed or kept" : ""}`;

/** What started it, when, and how long it took. */
export function runFacts(run: ScriptRun, script: Pick<Script, "detail">, now: Instant): string {
  const { createdAt, startedAt, finishedAt } = run;
  // False until both times are known, which drops the "took" part. It is compared with false below
  // because 0 seconds is a real answer.
  const seconds =
    startedAt !== undefined && finishedAt !== undefined && Math.max(0, Math.round((finishedAt - startedAt) / 1000));
  return joined([runStartedWords(run, script), ago(createdAt, now), seconds !== false && `took ${seconds} s`]);
}

/** Why it stopped, with the line unless the words name it already. */
export function errorWords({ error, errorLine }: ScriptRun): string | undefined {
  // A missing error comes back as it is, and so does one without a line number.
  if (!error || !errorLine || error.includes(`line ${errorLine}`)) return error;
  return `${error} (line ${errorLine})`;
}

export const keptWords = (run: ScriptRun): string[] =>
  (run.saved ?? []).map(({ name, to }) => {
    // Anything not kept as the print file is told as a Production file of the job.
    const where = to === "print_file" ? "as the line's print file" : "in the job's Production files";
    return `${run.trial ? "Would have kept" : "Kept"} ${name} ${where}`;
  });

export function callWords({ args, answer, ok, trial }: ScriptToolCall, isOpen: boolean): string {
  // The trial is looked at before `ok`, because a call left undone in a trial can have `ok` false
  // and would read as refused.
  if (!isOpen) return trial ? "Left undone: a trial" : ok ? "Done" : "Refused";
  const said = answer || (trial ? "nothing, a trial changes nothing" : "");
  return `Sent: ${args || "{}"}\n${ok ? "Got back" : "Zovri said"}: ${said}`;
}
