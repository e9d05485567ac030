/*
 * Lists, saves, archives and orders the kinds of step that jobs are made of. Readers get each
 * process with its words and its number of lines worked out by withLines and asProcess; what is
 * saved goes back under the stored names. Each edit checks the role before it writes through
 * visit.change. Archiving only sets a mark, so steps that point to the process can still find it.
 */
import type { Process, ProcessUse } from "../../../src/records/processes";
import type { processesCalls } from "../../../src/server-calls/processes";
import type { Answers } from "../../engine/answers";
import { filled } from "../../engine/filled";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { waitForArtwork } from "../routes/edit-steps";
import { steps } from "../routes/tables";
import type { StoredProcess } from "./rows";
import { processes } from "./tables";

/** The kinds of step that the business has. */
export const catalogueCalls = {
  "processes:list": ({ includeArchived }, visit) =>
    visit
      .list(processes)
      .filter(({ archived }) => includeArchived || !archived)
      .sort((one, other) => one.position - other.position)
      .map((process) => withLines(process, visit)),

  "processes:get": ({ processId }, visit) => {
    const process = visit.see(processes, processId);
    return process ? { process: withLines(process, visit), used: lastUsesOf(processId, visit) } : null;
  },

  "processes:save": ({ processId, restore, verb, verbAfter, ...given }, visit) => {
    refuseUnlessEditsJobs(visit);
    const { name, price } = given;
    // An edit may leave the name out but not clear it with null; a new step needs more than
    // spaces.
    if (processId ? name === null : !name?.trim()) throw new Refusal(422, "The step needs a name.");
    // Only a price that was sent is checked, so someone without prices can still save the other
    // members.
    if (price !== undefined && !visit.role.prices) throw new Refusal(403, "Ask the office to change prices.");
    // Words are kept as ownVerb and ownVerbAfter, because the verb that readers get may be the
    // "Print" that asProcess fills in. Those not sent stay out, so a patch leaves them alone.
    const typed = {
      ...given,
      ...(verb !== undefined && { ownVerb: verb }),
      ...(verbAfter !== undefined && { ownVerbAfter: verbAfter }),
      ...(restore && { archived: null }),
    };
    const members = filled(typed);
    return visit.change({ summary: `Saved the step ${name ?? ""}`.trim() }, (records) => {
      const { add, get, list, patch } = records;
      if (processId) {
        const before = get(processes, processId);
        const saved = patch(processes, processId, members);
        // Compares with the row read before the patch: only when artwork is switched on do the
        // lines that already have this step go to waitForArtwork. Switching it off touches no
        // line.
        if (saved.artwork && !before.artwork)
          for (const { itemId } of list(steps, { processId })) waitForArtwork(records, visit, itemId);
        return processId;
      }
      // Archived processes count too, so a new one never takes the place that a restored one comes
      // back to. The 0 makes the first position 1 in an empty catalogue.
      const position = 1 + Math.max(0, ...list(processes).map((other) => other.position));
      // The order of the spread matters: a given type replaces "production", while the trimmed
      // name and the new position replace whatever was given.
      return add(processes, { type: "production", ...members, name: name?.trim() ?? "", position })._id;
    });
  },

  "processes:archive": ({ processId }, visit) => {
    refuseUnlessEditsJobs(visit);
    const { name } = visit.get(processes, processId);
    visit.change({ summary: `Removed the step ${name}` }, ({ patch }) =>
      patch(processes, processId, { archived: true }),
    );
  },

  "processes:reorder": ({ processIds }, visit) => {
    refuseUnlessEditsJobs(visit);
    visit.change({ summary: "Changed the order of the steps" }, ({ patch }) => {
      // Positions start at 1: the first id gets 1, the second 2. A process that is not among the
      // ids keeps the position it had.
      for (const [index, id] of processIds.entries()) patch(processes, id, { position: index + 1 });
    });
  },
} satisfies Partial<Answers<typeof processesCalls>>;

/**
 * Counts lines, not steps: a line that has this process twice counts once.
 */
const withLines = (process: StoredProcess, { list }: Visit): Process => ({
  ...asProcess(process),
  lines: new Set(list(steps, { processId: process._id }).map(({ itemId }) => itemId)).size,
});

const MOST_USES = 20;

/** The lines that it was done on, or is to be done on, the latest first. */
const lastUsesOf = (processId: string, visit: Visit): ProcessUse[] =>
  visit
    .list(steps, { processId })
    .flatMap(({ _id, itemId, note, doneAt }): ProcessUse | [] => {
      // A step whose line can't be seen is left out through the empty list, which flatMap drops. A
      // line without a visible job stays, with no job named.
      const item = visit.see(entities, itemId);
      const job = item && jobOf(item, visit);
      if (!item) return [];
      return {
        _id,
        item: { name: item.name },
        job: job && { _id: job._id, name: job.name },
        note,
        at: doneAt ?? item.changedAt,
      };
    })
    .sort((one, other) => other.at - one.at)
    .slice(0, MOST_USES);

/** The job of a line, or of a part's line. */
function jobOf({ parentId = "" }: StoredEntity, visit: Visit): StoredEntity | undefined {
  // Climbs from a part to its line and on to the job, and stops at the first parent that is not an
  // item, or at none.
  const parent = visit.see(entities, parentId);
  return parent?.kind === "item" ? jobOf(parent, visit) : parent;
}

/** Without a word of their own, the steps of a printer say that they print. */
export const asProcess = (process: StoredProcess): Process => ({
  ...process,
  verb: process.ownVerb || (process.prints ? "Print" : undefined),
  verbAfter: process.ownVerbAfter,
});
