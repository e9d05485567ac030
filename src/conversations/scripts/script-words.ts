/*
 * Holds the words that the script screens share for triggers, days, statuses and runs, along with
 * small rules on what a script runs on and when a run is still going. These are plain functions
 * and tables without state, so lists, the run's screen and the tests get the same sentences.
 */
import {
  SCRIPT_STAGES,
  type Script,
  type ScriptDay,
  type ScriptPlaceKind,
  type ScriptRun,
  type ScriptRunStatus,
  type ScriptTrigger,
} from "@/records/scripts";
import { SOMEONE } from "@/records/staff";
import { joined } from "@/words/joined";

/** When a script can run, in the order offered. */
export const RUNS_WHEN_CHOICES: { value: ScriptTrigger; label: string; help: string }[] = [
  {
    value: "print_file",
    label: "When a print file is made",
    help: "Artwork lands on a line, or someone presses Make print file. The first script that fits the artwork makes it.",
  },
  {
    value: "artwork",
    label: "When artwork lands on a line",
    help: "Each time a customer or one of you adds artwork to a line.",
  },
  {
    value: "line",
    label: "From a button on a line",
    help: "Shows as a button beside a line's artwork. Runs when someone presses it.",
  },
  {
    value: "job",
    label: "From a button on a job",
    help: "Shows under Job actions on a job. Runs when someone presses it.",
  },
  { value: "stage", label: "When a job moves on", help: "When a job reaches the stage you pick." },
  {
    value: "timetable",
    label: "On set days",
    help: "On the days and at the hour you pick, on the workshop's clock.",
  },
];

export const DAY_NAMES: Record<ScriptDay, string> = {
  mon: "Monday",
  tue: "Tuesday",
  wed: "Wednesday",
  thu: "Thursday",
  fri: "Friday",
  sat: "Saturday",
  sun: "Sunday",
};

/**
 * Mind the keys: `failed` is the one that reads "It stopped", while `stopped` reads "Nothing to
 * do".
 */
export const RUN_STATUS_WORDS: Record<ScriptRunStatus, string> = {
  queued: "Waiting to run",
  running: "Running now",
  done: "Done",
  stopped: "Nothing to do",
  failed: "It stopped",
};

/**
 * The run's screen goes on reading and keeps its button busy for as long as this holds.
 */
export const isUnderWay = ({ status }: Pick<ScriptRun, "status">): boolean =>
  status === "queued" || status === "running";

/** What a script runs on; nothing for one that runs by the clock. */
export function placeKind(trigger: ScriptTrigger): ScriptPlaceKind | undefined {
  // Callers take undefined as "no place needed", so they neither ask for one nor wait for it.
  if (trigger === "timetable") return undefined;
  // A stage belongs to a job. The rest, `line`, `artwork` and `print_file`, work on a line.
  return trigger === "job" || trigger === "stage" ? "job" : "line";
}

/** "7 am", "12 pm". */
export function hourWords(hour: number): string {
  // The remainder keeps the sign in JavaScript, so 24 is added before the second one: -1 stays -1,
  // becomes 23 and reads "11 pm". 24 becomes 0.
  const inDay = ((hour % 24) + 24) % 24;
  // 0 and 12 both leave 0, which `||` turns into 12. 15 leaves 3, so "3 pm".
  return `${inDay % 12 || 12} ${inDay < 12 ? "am" : "pm"}`;
}

const undone = (count: number) =>
  count === 1
    ? "1 change it would have made in Zovri was left undone."
    : `${count} changes it would have made in Zovri were left undone.`;

/** What a run that has ended did. */
export function runWords({ said = [], warnings = [], error, saved = [], asked = [], trial }: ScriptRun): string {
  // Counts the calls marked as trial, whatever their `ok` says.
  const left = asked.filter((call) => call.trial).length;
  const names = saved.map(({ name }) => name).join(", ");
  // The order here is the order on screen. A missing error, no kept names and no calls left undone
  // each give a falsy entry, which adds no line.
  const lines = [
    ...said,
    ...warnings.map((warning) => `Check: ${warning}`),
    error,
    names && `${trial ? "Would have kept" : "Kept"}: ${names}`,
    left > 0 && undone(left),
  ];
  return joined(lines, "\n") || "It finished without saying anything.";
}

/** What started a run. The stage is the script's own: the run doesn't tell it. */
export function runStartedWords(run: ScriptRun, script?: Pick<Script, "detail">): string {
  // For a run without a name; the print file case below looks at `run.by` itself.
  const by = run.by ?? SOMEONE;
  const on = run.on ? ` on ${run.on}` : "";
  // Comes before the triggers, since a trial is started by a person whatever normally sets the
  // script off.
  if (run.trial) return `${by} tried it${on}`;
  switch (run.trigger) {
    case "line":
    case "job":
      return `${by} pressed it${on}`;
    case "artwork":
      return `Artwork landed${on}`;
    case "stage": {
      // Not found when the script isn't given or its stage has no entry; the words then end in
      // "moved on".
      const stage = SCRIPT_STAGES.find(({ key }) => key === script?.detail?.stage);
      return `${run.on ?? "A job"} moved ${stage ? `to ${stage.label}` : "on"}`;
    }
    case "timetable":
      return "Its time on the timetable came";
    case "print_file":
      // A missing name means that artwork started it, so "Someone" would be wrong here.
      return run.by ? `${run.by} pressed Make print file${on}` : `Artwork came in, so Zovri made the print file${on}`;
    default:
      return `Started${on}`;
  }
}
