/*
 * Moves a job with its lines and their parts into a single row of the bin, and puts them back from
 * there with the same ids and numbers. Preview and removal share one check for invoices and one
 * walk over the records, so what is announced is also what happens. Those two and the restore are
 * for managers; the information on a deleted job has no such check and says instead whether the
 * asker may bring it back.
 */
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import type { jobsCalls } from "../../../src/server-calls/jobs";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { invoices } from "../invoices/tables";
import { watchDates } from "../job-dates/moved-dates";
import { managersOnly } from "../orgs/roles";
import { DAYS_IN_BIN, deletedJobs } from "./tables";

/** Deleting a job, and bringing it back while it waits in the bin. */
export const deletionCalls = {
  "jobs:deletedInfo": ({ entityId }, { list, role, now }) => {
    const [deleted] = list(deletedJobs, { jobId: entityId });
    const job = deleted?.records.find(({ _id }) => _id === entityId);
    if (!deleted || !job) return null;
    // Counts calendar days. If DAYS_IN_BIN were 30, a job deleted 30 days ago would have 0 left
    // and still be shown, and a day later the answer would be null.
    const daysLeft = DAYS_IN_BIN - differenceInCalendarDays(now, deleted.deletedAt);
    if (daysLeft < 0) return null;
    return {
      number: job.number,
      name: job.name,
      deletedAt: deleted.deletedAt,
      deletedBy: deleted.deletedBy,
      daysLeft,
      mayBringBack: Boolean(role.admin),
      binId: deleted._id,
    };
  },

  "jobs:deletePreview": ({ entityId }, visit) => {
    refuseUnlessManager(visit);
    const job = visit.get(entities, entityId);
    const lines = linesWords(recordsOf(job, visit));
    return {
      refused: whyItStays(job, visit),
      sentence: `Its ${lines && `${lines}, `}dates and files go with it. It can be brought back for ${DAYS_IN_BIN} days.`,
    };
  },

  "jobs:remove": ({ entityId }, visit) => {
    refuseUnlessManager(visit);
    const job = visit.get(entities, entityId);
    // Started while the job and its dates are still there. The function it returns is called after
    // the change, so a refused deletion tells nobody.
    const tellOfMoves = watchDates(entityId, visit);
    const deletion = visit.change(
      { entityId, summary: `Deleted ${job.name}`, kind: "action" },
      ({ add, get, list, remove }) => {
        const refused = whyItStays(job, { list });
        if (refused) throw new Refusal(422, refused);
        // All rows are read before the first is removed, because the bin keeps the rows themselves
        // and not just their ids.
        const records = recordsOf(job, visit).map(({ _id }) => get(entities, _id));
        for (const { _id } of records) remove(entities, _id);
        const deleted = { jobId: entityId, records, deletedAt: visit.now, deletedBy: visit.staff.name };
        const lines = linesWords(records);
        return {
          deleted: lines ? `${job.name} and its ${lines}` : job.name,
          binId: add(deletedJobs, deleted)._id,
          days: DAYS_IN_BIN,
        };
      },
    );
    tellOfMoves();
    return deletion;
  },

  "jobs:restoreDeleted": ({ binId }, visit) => {
    refuseUnlessManager(visit);
    const deleted = visit.get(deletedJobs, binId);
    const about = {
      entityId: deleted.jobId,
      summary: "Brought the job back from Deleted jobs",
      kind: "action",
    } as const;
    visit.change(about, ({ add, remove }) => {
      // The rows go back as they were, the job before its lines. Removing the bin's row in the
      // same change keeps them from being added twice.
      for (const record of deleted.records) add(entities, record);
      remove(deletedJobs, binId);
    });
  },
} satisfies Partial<Answers<typeof jobsCalls>>;

const refuseUnlessManager = managersOnly("An owner or admin can do this.");

/** What was billed stays on the books, also once the invoice is cancelled or open to change. */
const whyItStays = ({ _id: projectId, stage = "" }: StoredEntity, { list }: Pick<Visit, "list">) =>
  ["invoiced", "paid"].includes(stage) || list(invoices, { projectId }).some(({ issuedAt }) => issuedAt)
    ? "It has an invoice, and invoices have to be kept."
    : undefined;

/** The job with its lines and their parts. */
function recordsOf(job: StoredEntity, { list }: Visit): StoredEntity[] {
  // Archived lines are included, so they go into the bin and come back too.
  const lines = list(entities, { parentId: job._id });
  return [job, ...lines, ...lines.flatMap(({ _id }) => list(entities, { parentId: _id }))];
}

/**
 * Relies on the job being first, as `recordsOf` puts it. A job with two lines, one of them
 * archived, and a part counts as one line; with none to count the text is empty.
 */
function linesWords([job, ...records]: StoredEntity[]): string {
  const lines = records.filter(({ parentId, status }) => parentId === job?._id && status !== "archived").length;
  return lines ? counted(lines, "line") : "";
}
