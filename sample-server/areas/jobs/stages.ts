/*
 * Moves a whole job to a stage, or brings the lines of a job up to a point in their making. Both
 * calls check the user's role before they write, and write in one change. For lines, the open
 * steps behind the point are ticked off, and lines with nothing to catch up on are left alone.
 * bringTo needs the writer of a change that is already open.
 */
import { jobStage, phaseOf } from "../../../src/records/status-words";
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { watchDates } from "../job-dates/moved-dates";
import { settleDays } from "../line-installs/day-ticks";
import { linesOf, linesToMake } from "../lines/job-lines";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { allStepsOf } from "../routes/line-steps";
import { phaseOfLine } from "../routes/phases";
import type { Point } from "../routes/points";
import { isBehind, PICKED_UP } from "../routes/points";
import { steps } from "../routes/tables";
import { moveJob } from "./moving";

/** Moving a job from stage to stage, and its lines after it. */
export const stageCalls = {
  "jobs:act": ({ entityId, stage }, visit) => {
    const job = jobToRun(visit, entityId);
    const to = jobStage(stage);
    if (!to) throw new Refusal(422, `There is no stage "${stage}".`);
    // Called before the move and its result after it, since telling which dates moved takes both
    // sides.
    const tellOfMoves = watchDates(entityId, visit);
    visit.change({ entityId, summary: `Moved ${job.name} to ${to.label}`, kind: "status" }, (records) =>
      moveJob(entityId, stage, visit, records),
    );
    tellOfMoves();
  },

  "jobs:moveLines": ({ jobId, point }, visit) => {
    const job = jobToRun(visit, jobId);
    const lines = linesOf(jobId, visit).length;
    const behind = linesToMake(jobId, visit).filter((line) => isShortOf(point, line, visit));
    // With nothing behind, no change is recorded and the answer says that 0 were moved.
    if (behind.length) {
      const summary = `Moved ${behind.length} of ${lines} lines of ${job.name} along`;
      visit.change({ entityId: jobId, summary, kind: "status" }, (records) => {
        for (const line of behind) bringTo(point, line, visit, records);
      });
    }
    return { moved: behind.length, lines };
  },
} satisfies Partial<Answers<typeof jobsCalls>>;

function jobToRun(visit: Visit, jobId: string): StoredEntity {
  const job = visit.get(entities, jobId);
  refuseUnlessRunsJobs(visit, "to move this job along");
  return job;
}

const openUpTo = (point: Point, { _id }: StoredEntity, visit: Visit) =>
  allStepsOf(_id, visit).filter(({ step, process }) => !step.doneAt && isBehind(process, point));

/** What has no step left but isn't collected is done only once somebody says so. */
const isToCollect = (line: StoredEntity, visit: Visit): boolean =>
  !openUpTo("done", line, visit).length && phaseOf({ phase: phaseOfLine(line, visit) }).group !== "done";

/**
 * For done, ticked steps aren't enough: a line that still waits to be collected counts as short
 * too.
 */
const isShortOf = (point: Point, line: StoredEntity, visit: Visit): boolean =>
  openUpTo(point, line, visit).length > 0 || (point === "done" && isToCollect(line, visit));

/** Ticks off what a line has passed at a point. */
export function bringTo(point: Point, line: StoredEntity, visit: Visit, records: Writer): void {
  const { patch } = records;
  // Listed before ticking, as the steps are no longer open afterwards and settleDays still needs
  // them.
  const passed = openUpTo(point, line, visit).map(({ step }) => step);
  for (const { _id } of passed) patch(steps, _id, { doneAt: visit.now, doneBy: visit.staff._id, state: undefined });
  settleDays(records, visit.now, passed);
  // Has to follow the ticking, because isToCollect holds only once no step is open. A line whose
  // phase already counts as done keeps its stage.
  if (point === "done" && isToCollect(line, visit))
    patch(entities, line._id, { stage: PICKED_UP, changedAt: visit.now });
}
