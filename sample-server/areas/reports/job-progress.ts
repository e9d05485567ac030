/*
 * Gives the jobs their places on a progress board, from enquiry to invoicing. Before and after the
 * making, a job stands at its own stage; while it is being made, its place follows from the phases
 * of its lines. The stations are worked out once, when the module loads, and sent along with the
 * jobs, whose `station` refers to them by key. A finer track looks past the phases at the single
 * steps of the lines.
 */
import type { ProgressJob, ProgressStation, ProgressTrackStep } from "../../../src/records/job-progress";
import { JOB_STAGES, jobCode, PHASES } from "../../../src/records/status-words";
import { inStepOrder } from "../../../src/records/steps";
import type { reportsCalls } from "../../../src/server-calls/reports";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { codeParts, worthOf } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { missedDateOf } from "../job-dates/next-date";
import { linesToMake } from "../lines/job-lines";
import { dueOf } from "../routes/floor-pieces";
import { allStepsOf } from "../routes/line-steps";
import { phaseOfLine } from "../routes/phases";

/** The phases of lines that are being made, and the stages of jobs before and after that. */
const MAKING = PHASES.filter(({ group }) => ["artwork", "print_file", "production", "out"].includes(group));
/**
 * The stage in_progress has no entry, as jobs there get their station from their lines. The filter
 * on the jobs therefore names it separately.
 */
const STAGE_GROUPS = { enquiry: "sell", quoting: "sell", quote_sent: "sell", to_invoice: "bill" } as const;

/**
 * The keys have to cover whatever progressOf gives as a station: a phase in MAKING, "done" or one
 * of the stages above.
 */
const STATIONS: ProgressStation[] = [
  ...MAKING.map(({ key, label, color }) => ({ key, label, color, group: "make" })),
  { key: "done", label: "All done", color: "#059669", group: "make" },
  ...JOB_STAGES.flatMap(({ key, label, color }) => {
    // The cast is there for the type check alone. A stage without a group gives undefined here and
    // gets no station.
    const group = STAGE_GROUPS[key as keyof typeof STAGE_GROUPS];
    return group ? [{ key, label, color, group }] : [];
  }),
];

export const jobProgressCalls = {
  "reports:jobProgress": (_args, visit) => ({
    stations: STATIONS,
    jobs: visit
      .list(entities, { kind: "project" })
      .filter(({ stage = "", status }) => status !== "archived" && (stage in STAGE_GROUPS || stage === "in_progress"))
      .map((job) => progressOf(job, visit)),
    pricing: visit.role.prices,
  }),
} satisfies Partial<Answers<typeof reportsCalls>>;

function progressOf(job: StoredEntity, visit: Visit): ProgressJob {
  const { _id, name, stage = "enquiry", parentId } = job;
  const lines = linesToMake(_id, visit);
  const phases = lines.map((line) => phaseOfLine(line, visit));
  // Phases without lines are in here with 0. Lines in a phase outside MAKING are counted as `done`
  // instead.
  const counts = Object.fromEntries(MAKING.map(({ key }) => [key, phases.filter((phase) => phase === key).length]));
  // The first phase in the order of PHASES that has a line in it, so the line furthest behind
  // decides: with counts of 0, 2 and 3 the job stands at the second phase.
  const open = MAKING.find(({ key }) => counts[key]);
  // A job in progress with no line in a making phase stands at "done", also when it has no lines
  // at all. A track is given just for 1 to 19 lines.
  const isMade = stage === "in_progress";
  return {
    _id,
    name,
    code: jobCode(codeParts(job)) || undefined,
    customer: parentId ? visit.see(entities, parentId)?.name : undefined,
    stage,
    station: isMade ? (open?.key ?? "done") : stage,
    due: dueOf(job, visit),
    overdue: Boolean(missedDateOf(job, visit)),
    onHold: codeParts(job).onHold,
    total: lines.length,
    lines: counts,
    done: phases.filter((phase) => !MAKING.some(({ key }) => key === phase)).length,
    track: isMade && lines.length && lines.length < 20 ? trackOf(lines, visit) : undefined,
    value: visit.role.prices ? worthOf(job, visit) : undefined,
  };
}

/** What is made for a job: a step is done once it is on every line. */
function trackOf(lines: StoredEntity[], visit: Visit): ProgressTrackStep[] {
  const all = lines.flatMap(({ _id }) => allStepsOf(_id, visit));
  // Lines share processes, so the Map keeps one of each by its id before they are put in order.
  const processes = inStepOrder([...new Map(all.map(({ process }) => [process._id, process])).values()]);
  // Steps of other processes pass, so a line without this process doesn't hold it back. If two of
  // the three lines that have it are finished, it isn't done yet.
  const isDone = ({ _id }: { _id: string }) =>
    all.every(({ process, step }) => process._id !== _id || step.doneAt !== undefined);
  // Just the first unfinished process is "now". A later one can be "done" already, and if all are,
  // none is "now".
  const now = processes.find((process) => !isDone(process));
  return processes.map((process) => ({
    key: process._id,
    state: isDone(process) ? "done" : process === now ? "now" : "todo",
  }));
}
