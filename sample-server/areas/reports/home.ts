/*
 * Answers what the home screens for management, production and printing show. The first two start
 * from the jobs at a stage, without the archived ones, and the third from the pieces on the floor.
 * What counts as late or as the next date is left to the job dates, and the phase of a line to the
 * routes, so these answers hold no rules of their own for that. Everything is read anew for each
 * call.
 */
import { addDays } from "date-fns/addDays";
import type { HomeJobEntry, HomeLine } from "../../../src/records/home-reports";
import type { PhaseKey } from "../../../src/records/status-words";
import { dayOf } from "../../../src/records/time";
import type { reportsCalls } from "../../../src/server-calls/reports";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { codeParts, customerOf, worthOf } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { dateOf, missedDateOf } from "../job-dates/next-date";
import { linesToMake } from "../lines/job-lines";
import { floorPieces } from "../routes/floor-pieces";
import { phaseOfLine } from "../routes/phases";

/** What Home says of the jobs, the lines and the printers. */
export const homeReports = {
  "reports:homeManagement": (_args, visit) => {
    // The tile, its overdue count and the days below all draw on this one list.
    const making = jobsAt("in_progress", visit);
    // Without the right to see prices the value is undefined, so it can't be taken for a sum of 0.
    const tile = (jobs: StoredEntity[]) => ({
      count: jobs.length,
      value: visit.role.prices ? jobs.reduce((sum, job) => sum + worthOf(job, visit), 0) : undefined,
    });
    // Today and the six days after it. A job is put under the day of its next date, so it shows up
    // once at most, and not at all if that date lies outside the week.
    const week = Array.from({ length: 7 }, (_, ahead) => dayOf(addDays(visit.now, ahead)));
    return {
      tiles: {
        toQuote: tile(jobsAt("quoting", visit)),
        quoteSent: tile(jobsAt("quote_sent", visit)),
        inProgress: { ...tile(making), overdue: late(making, visit).length },
        toInvoice: tile(jobsAt("to_invoice", visit)),
      },
      days: week.map((day) => ({
        day,
        jobs: making.filter((job) => nextDay(job, visit) === day).map((job) => entryOf(job, visit)),
      })),
    };
  },

  "reports:homeProduction": (_args, visit) => {
    const jobs = jobsAt("in_progress", visit);
    // The first day that no longer counts: on 4 March it is the 11th, so a job due on the 10th is
    // in and one due on the 11th is out. A job without a date gets this very day below, which
    // keeps it out as well.
    const inAWeek = dayOf(addDays(visit.now, 7));
    const needArtwork = linesIn("artwork", jobs, visit);
    const awaitingSignOff = linesIn("with_customer", jobs, visit);
    return {
      tiles: {
        inProgress: jobs.length,
        dueThisWeek: jobs.filter((job) => !missedDateOf(job, visit) && (nextDay(job, visit) ?? inAWeek) < inAWeek)
          .length,
        needArtwork: needArtwork.length,
        awaitingSignOff: awaitingSignOff.length,
        overdue: late(jobs, visit).length,
      },
      needArtwork,
      awaitingSignOff,
    };
  },

  "reports:homePrinter": (_args, visit) => {
    // Pieces whose process prints and that are ready for it. The two lists below divide them, so a
    // piece is in one or the other.
    const toPrint = floorPieces(visit).filter(({ process, ready }) => process.prints && ready);
    const lines = (pieces: typeof toPrint): HomeLine[] =>
      pieces.map(({ item, job }) => ({
        name: item.name,
        phase: phaseOfLine(item, visit),
        job: entryOf(job, visit),
      }));
    // Being in a run is enough, and so is a quantity already done: a piece with 3 done and no run
    // counts as printing.
    const isPrinting = ({ runId, step }: (typeof toPrint)[number]) => Boolean(runId || step.qtyDone);
    const ready = lines(toPrint.filter((piece) => !isPrinting(piece)));
    const printing = lines(toPrint.filter(isPrinting));
    return { tiles: { ready: ready.length, printing: printing.length }, ready, printing };
  },
} satisfies Partial<Answers<typeof reportsCalls>>;

/**
 * An archived job can still have its stage, so asking for the stage alone would let it into the
 * tiles.
 */
const jobsAt = (stage: string, visit: Visit) =>
  visit.list(entities, { kind: "project", stage }).filter(({ status }) => status !== "archived");

/**
 * Gives an entry per line, not per job: a job with three lines in the phase is there three times,
 * and the tiles count it so.
 */
const linesIn = (phase: PhaseKey, jobs: StoredEntity[], visit: Visit): HomeLine[] =>
  jobs.flatMap((job) =>
    linesToMake(job._id, visit)
      .filter((line) => phaseOfLine(line, visit) === phase)
      .map(({ name }) => ({ name, phase, job: entryOf(job, visit) })),
  );

const entryOf = (job: StoredEntity, visit: Visit): HomeJobEntry => ({
  ...codeParts(job),
  _id: job._id,
  name: job.name,
  customer: customerOf(job, visit)?.name,
});

/**
 * Gives a day, not a moment, so that it can be compared with the days of the week above. It is
 * undefined for a job without a next date.
 */
function nextDay(job: StoredEntity, visit: Visit) {
  const next = dateOf(job, visit);
  return next && dayOf(new Date(next.at));
}

const late = (jobs: StoredEntity[], visit: Visit) => jobs.filter((job) => missedDateOf(job, visit));
