import type { Instant } from "../../src/records/time";
import type { undoCalls } from "../../src/server-calls/undo";
import type { Answers } from "../engine/answers";
import { changeOver } from "../engine/change-over";
import type { Change, Step } from "../engine/history";
import { Refusal } from "../engine/refusal";
import type { Visit, Writer } from "../engine/store";
import type { Row, Table } from "../engine/table";
import { recordCalls } from "./entities/records";
import type { StoredEntity } from "./entities/rows";
import { entities } from "./entities/tables";
import { invoices, payments } from "./invoices/tables";
import { onLine } from "./lines/adding";
import { type StoredLine, setOnLine } from "./lines/job-lines";
import { totalOf } from "./lines/prices/price-lines";
import { ASSISTANT_ID } from "./orgs/staff";
import { purchases } from "./purchases/tables";
import type { StoredQuote } from "./quotes/rows";
import { quotes } from "./quotes/tables";
import { history } from "./timeline/tables";

type Direction = "undo" | "redo";

/** What has gone out or been paid can't be called back: papers are put right on their own pages. */
function isOnPaper({ table, before, after }: Step): boolean {
  if (table.name === quotes.name) return (before as StoredQuote)?.sentAt !== (after as StoredQuote)?.sentAt;
  return [invoices, payments, purchases].some(({ name }) => name === table.name);
}

export const undoAnswers: Answers<typeof undoCalls> = {
  "undo:forActivity": ({ entityId }, visit) => {
    const timeline = recordCalls["entities:getDetail"]({ entityId }, visit)?.timeline ?? [];
    const changes = timeline.flatMap(({ _id }) => visit.see(history, _id) ?? []);
    const undoable = changes.filter((change) => mayTakeBack(change, visit) && isInPlace(change, visit));
    return Object.fromEntries(undoable.map(({ _id }) => [_id, true]));
  },

  // What one request changes is one set, and its entry in the history gives the set its id.
  "undo:takeBack": ({ activityId, setId = activityId ?? "", direction: asked }, visit) => {
    const direction = asked ?? "undo";
    const change = visit.see(history, setId);
    if (!change || !mayTakeBack(change, visit)) throw new Refusal(403, "You can't take that back.");
    const { entityId, summary } = change;
    const steps = stepsOf(change, visit);
    const verb = direction === "undo" ? "Took back" : "Put back";
    return visit.change({ entityId, summary: `${verb} “${summary}”`, kind: "action" }, (records) => {
      const inOrder = direction === "undo" ? steps.reverse() : steps;
      const moved = isStillWhole(steps, direction, records)
        ? inOrder.filter((step) => carryOut(step, direction, records))
        : [];
      if (!moved.length) throw new Refusal(422, "It has all changed since, so there is nothing to put back.");
      // A line's total follows from its quantity and its unit price, and only one of them may have been put back.
      for (const line of moved.flatMap(({ id }) => records.list(entities, { _id: id, kind: "item" }) as StoredLine[]))
        setOnLine(records, visit.now, line._id, { line_total: totalOf(line) });
      return { setId };
    });
  },
};

/**
 * What a change came to for each record: one that it added, and that somebody has changed since, isn't taken apart. The
 * price that an added line has got by itself belongs to it.
 */
function stepsOf({ steps }: Change, { list }: Pick<Visit, "list">): Step[] {
  const found = new Map<string, Step>();
  const follow = (step: Step) => {
    const known = found.get(keyOf(step));
    const after = known ? (changeOver(known.after, step.before, step.after) as Row) : step.after;
    found.set(keyOf(step), { ...(known ?? step), after });
  };
  steps.forEach(follow);
  const added = [...found.values()].filter(({ table, before }) => table.name === entities.name && !before);
  const priced = added
    .flatMap(({ id: entityId }) => list(history, { entityId, kind: "money" }))
    .filter(({ by }) => by.id === ASSISTANT_ID);
  priced.flatMap((change) => change.steps.filter((step) => found.has(keyOf(step)))).forEach(follow);
  return [...found.values()];
}

const keyOf = ({ table, id }: Step) => `${table.name} ${id}`;

/** Whether anything of it still stands, and so can be taken back. */
export function isInPlace(change: Change, { list, see }: Pick<Visit, "list" | "see">): boolean {
  const steps = stepsOf(change, { list });
  return isStillWhole(steps, "undo", { list }) && steps.some((step) => isDue(step, "undo", see));
}

/**
 * The office takes back everything, others what they did themselves. Jobs are made and deleted elsewhere, and AI prices
 * would only work out the same price again.
 */
export const mayTakeBack = ({ entityId, by, steps }: Change, { role, staff }: Visit) =>
  Boolean(entityId && (role.runJobs || by.id === staff._id)) &&
  by.id !== ASSISTANT_ID &&
  !steps.some(isOnPaper) &&
  steps.every(({ before, after }) => (before && after) || ((before ?? after) as StoredEntity).kind !== "project");

type Read = (table: Table<Row>, id: string) => Row | undefined;

function nextOf({ before, after, ...at }: Step, direction: Direction, read: Read) {
  const now = read(at.table, at.id);
  const next = direction === "undo" ? changeOver(now, after, before) : changeOver(now, before, after);
  return { now, next: next as Row | undefined };
}

function isDue(step: Step, direction: Direction, read: Read): boolean {
  const { now, next } = nextOf(step, direction, read);
  return next !== now;
}

/** What came together goes together: a line that somebody has gone on with stays, with its parts, steps and files. */
function isStillWhole(changed: Step[], direction: Direction, { list }: Pick<Visit, "list">): boolean {
  const ids = new Set(changed.map(({ id }) => id));
  return changed.every((step) => {
    const { now, next } = nextOf(step, direction, (table, id) => list(table, { _id: id })[0]);
    const goes = !(direction === "undo" ? step.before : step.after);
    if (!now || !goes) return true;
    return !next && (step.table.name !== entities.name || onLine(step.id, { list }).every(({ _id }) => ids.has(_id)));
  });
}

/** Looks at the records as they were at a moment. All that was changed since is taken back, for this look alone. */
export const asItWas = <T>(at: Instant, visit: Visit, look: () => T): T =>
  visit.tryOut((records) => {
    const since = records.list(history).filter((change) => change.at >= at);
    for (const step of since.flatMap(({ steps }) => steps).reverse()) carryOut(step, "undo", records);
    return look();
  });

/** Tells whether there was anything to do. */
function carryOut(step: Step, direction: Direction, { list, add, patch, remove }: Writer): boolean {
  const { table, id } = step;
  const { now, next } = nextOf(step, direction, () => list(table, { _id: id })[0]);
  if (next === now) return false;
  if (!next) remove(table, id);
  else if (now) patch(table, id, next);
  else add(table, next);
  return true;
}
