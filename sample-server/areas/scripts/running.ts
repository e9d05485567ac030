import type { ScriptFlowNode, ScriptRun } from "../../../src/records/scripts";
import type { Instant } from "../../../src/records/time";
import { flowOf } from "./program";

/** What a run comes to. */
type Outcome = Required<Pick<ScriptRun, "said" | "warnings" | "saved" | "asked" | "lines" | "log">> &
  Pick<ScriptRun, "error" | "errorLine"> & { ends: "done" | "stopped" | "failed" };

/** What comes back for each thing that a program can ask for. */
const ANSWERS: Record<string, string> = {
  note_on_job: "Noted on the job",
  draft_email: "It waits for a yes",
  post_to_team: "Posted in General",
};

const SWATCHES = ["Process blue", "Warm red", "Black"];

/** Goes through a program's steps, taking the first branch of each, until one of them ends it. */
export function outcomeOf(program: string, on = "the line", trial = false): Outcome {
  const outcome: Outcome = { ends: "done", said: [], warnings: [], saved: [], asked: [], lines: [], log: "" };
  const { fits, entry } = flowOf(program);
  if (fits) outcome.lines.push(fits.line);
  goThrough(entry?.nodes ?? [], outcome, { on, trial });
  outcome.log = outcome.lines.map((line) => `line ${line}`).join("\n");
  return outcome;
}

function goThrough(nodes: ScriptFlowNode[], outcome: Outcome, run: { on: string; trial: boolean }): void {
  for (const { kind, label, note, line, body, branches } of nodes) {
    if (outcome.ends !== "done") return;
    outcome.lines.push(line);
    if (kind === "say") outcome.said.push(label);
    if (kind === "warn") outcome.warnings.push(label);
    // What is printed or cut stays with the line.
    if (kind === "save")
      outcome.saved.push({
        name: `${run.on}, ${label}.pdf`,
        to: label.endsWith(" file") ? "print_file" : "production",
      });
    if (kind === "ask")
      outcome.asked.push({
        tool: label,
        args: JSON.stringify({ on: run.on, words: note }),
        ok: !run.trial,
        answer: run.trial ? undefined : ANSWERS[label],
        trial: run.trial,
      });
    if (kind === "stop") {
      outcome.said.push(label);
      outcome.ends = "stopped";
    }
    const [, swatch] = /swatch\("(.+)"\)/.exec(label) ?? [];
    if (swatch && !SWATCHES.includes(swatch)) {
      outcome.error = `There is no swatch “${swatch}”.`;
      outcome.errorLine = line;
      outcome.ends = "failed";
    }
    goThrough(body ?? branches?.[0]?.nodes ?? [], outcome, run);
  }
}

export interface StoredRun
  extends Pick<
    ScriptRun,
    "_id" | "scriptId" | "trial" | "trigger" | "by" | "on" | "itemId" | "projectId" | "createdAt"
  > {
  /** The program as it was. */
  code: string;
  outcome: Outcome;
}

const WAITS = 1_000;
const TAKES = 5_000;

/** How far a run is follows from the time since it began. */
export function runAt({ code: _code, outcome: { ends, ...outcome }, ...run }: StoredRun, now: Instant): ScriptRun {
  const startedAt = run.createdAt + WAITS;
  const finishedAt = startedAt + TAKES;
  if (now < startedAt) return { ...run, status: "queued" };
  if (now < finishedAt) return { ...run, status: "running", startedAt };
  return { ...run, status: ends, startedAt, finishedAt, ...outcome };
}
