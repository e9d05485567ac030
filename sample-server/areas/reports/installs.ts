/*
 * Lists the installs that are booked, the soonest first, and counts those for today and the week.
 * Each job gives one install at most, or nothing if none is left to do or the last one is behind
 * it. An install combines the job's dates, the lines that go out with it and the phases those
 * lines are in.
 */
import { endOfDay } from "date-fns/endOfDay";
import { startOfDay } from "date-fns/startOfDay";
import type { BookedInstall } from "../../../src/records/install-days";
import { installAddressOf } from "../../../src/records/places";
import { canBeOverdue, jobCode, jobStage, phaseOf } from "../../../src/records/status-words";
import { momentAt } from "../../../src/records/time";
import type { reportsCalls } from "../../../src/server-calls/reports";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { addressOf, codeParts, jobCalls } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { datesOf } from "../job-dates/dates-of-jobs";
import { linesOn } from "../line-installs/lines-out";
import { phaseOfLine } from "../routes/phases";

export const installReports = {
  "reports:homeInstall": (_args, visit) => {
    // A stage that jobStage doesn't know isn't taken as terminal, so such a job stays in.
    const jobs = visit
      .list(entities, { kind: "project" })
      .filter(({ stage }) => !jobStage(stage)?.terminal)
      .flatMap((job) => bookedInstall(job, visit) ?? [])
      .sort((one, other) => one.at - other.at);
    // There is no lower limit, so an install from an earlier day that still stands counts in both
    // tiles. The week is seven times 24 hours from this moment, not up to the end of a day.
    const until = (end: number) => jobs.filter(({ at }) => at <= end).length;
    return { jobs, tiles: { today: until(endOfDay(visit.now).getTime()), week: until(visit.now + WEEK) } };
  },
} satisfies Partial<Answers<typeof reportsCalls>>;

const WEEK = 7 * 24 * 60 * 60_000;

/** A job's next install. One that has passed stays until everything is up, or the job is made. */
export function bookedInstall(job: StoredEntity, visit: Visit): BookedInstall | undefined {
  const dates = datesOf(job, visit);
  // Takes the first in the order of datesOf, so one that is ticked off makes way for the next.
  const next = dates.find(({ kind, done }) => kind === "install" && !done);
  if (!next || job.status === "archived") return undefined;
  // The Set keeps a line that comes up more than once from being counted twice.
  const lines = new Set(linesOn(next, dates, visit).map(({ line }) => line));
  const phases = [...lines].map((line) => phaseOf({ phase: phaseOfLine(line, visit) }));
  // Without a time the install is taken to begin at nine, so it still has a moment to sort by.
  const at = momentAt(next.day, next.from ?? "09:00").getTime();
  // With no lines, `every` is true, so such an install counts as over. Lines in the group out add
  // to `installed` below but don't make it over.
  const isOver = !canBeOverdue(job) || phases.every(({ group }) => group === "done");
  // The limit is the start of today, so an install from this morning stays all day, over or not.
  // Yesterday's goes once it is over.
  if (isOver && at < startOfDay(visit.now).getTime()) return undefined;
  return {
    _id: job._id,
    name: job.name,
    code: jobCode(codeParts(job)),
    at,
    customer: visit.see(entities, job.parentId ?? "")?.name,
    site: installAddressOf(job.attributes, addressOf(visit.see(entities, job.venueId ?? ""))),
    lines: phases.length,
    installed: phases.filter(({ group }) => group === "out" || group === "done").length,
    contacts: jobCalls["entities:installContacts"]({ jobId: job._id }, visit),
  };
}
