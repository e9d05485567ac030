/*
 * Keeps the places of lines in line_order and their IDs in item_code, and puts a job's lines in
 * the order of its page. Other modules read that order with linesOnPage and write a new one with
 * placeLines. Calls that change the sort or the IDs finish with keepInOrderOfIds, which has to
 * come after their writes because it reads the lines again. It leaves jobs alone that aren't
 * sorted by ID.
 */
import { lineOrderOf, orderLines } from "../../../src/records/line-order";
import { lineCode } from "../../../src/records/lines";
import type { linesCalls } from "../../../src/server-calls/lines";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { groupsOf } from "../item-groups/answers";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { linesOf, type StoredLine, setOnLine } from "./job-lines";

/** The lines' places on their job, and their IDs. */
export const orderCalls = {
  "lines:reorder": ({ lines }, visit) => {
    refuseUnlessRunsJobs(visit, "to move lines");
    const [first] = lines;
    // An empty list ends here, so it leaves no entry in the history.
    if (!first) return;
    const { parentId } = visit.get(entities, first.id);
    visit.change({ entityId: parentId, summary: "Changed the order of the lines" }, (records) => {
      for (const { id, order } of lines) setOnLine(records, visit.now, id, { line_order: order });
    });
  },

  "lines:setSort": ({ jobId, sort }, visit) => {
    refuseUnlessRunsJobs(visit, "to sort the lines");
    visit.change({ entityId: jobId, summary: "Changed how the lines are sorted" }, (records) => {
      const { attributes } = records.get(entities, jobId);
      // The other attributes are spread in, so that setting the sort doesn't lose them.
      records.patch(entities, jobId, { attributes: { ...attributes, line_sort: sort }, changedAt: visit.now });
      keepInOrderOfIds(records, visit, jobId);
    });
  },

  "lines:number": ({ jobId, all }, visit) => {
    refuseUnlessRunsJobs(visit, "to number the lines");
    visit.change({ entityId: jobId, summary: all ? "Numbered every line again" : "Numbered the lines" }, (records) => {
      const lines = linesOnPage(jobId, records);
      const toNumber = all ? lines : lines.filter(({ attributes }) => !lineCode(attributes));
      // An ID that isn't a number, such as "A1", counts as 0. When all are numbered again nothing
      // is taken and they start from 1.
      const taken = all ? [] : lines.map(({ attributes }) => Number(lineCode(attributes) ?? 0) || 0);
      // With "02", "12" and one line without an ID, last is 12 and that line gets "13"; gaps are
      // not filled. The 0 covers a job where nothing is taken.
      const last = Math.max(0, ...taken);
      for (const [index, { _id }] of toNumber.entries())
        setOnLine(records, visit.now, _id, { item_code: String(last + index + 1) });
      keepInOrderOfIds(records, visit, jobId);
    });
  },

  "lines:swapCodes": ({ entityId, code }, visit) => {
    refuseUnlessRunsJobs(visit, "to change IDs");
    const { parentId = "", name } = visit.get(entities, entityId);
    visit.change({ entityId, summary: `Changed the ID of ${name} to ${code}` }, (records) => {
      const lines = linesOf(parentId, records);
      // Read before the first write, which replaces it. If there was no ID, setOnLine removes the
      // other line's.
      const old = lines.find(({ _id }) => _id === entityId)?.attributes?.item_code;
      const other = lines.find((line) => line._id !== entityId && lineCode(line.attributes) === code.trim());
      // This call only exchanges IDs, so it refuses when no other line holds the one asked for.
      if (!other) throw new Refusal(422, `No other line has the ID ${code} any more.`);
      setOnLine(records, visit.now, entityId, { item_code: code.trim() });
      setOnLine(records, visit.now, other._id, { item_code: old });
      keepInOrderOfIds(records, visit, parentId);
    });
  },
} satisfies Partial<Answers<typeof linesCalls>>;

/** A job's lines from top to bottom. */
export const linesOnPage = (jobId: string, records: Pick<Writer, "get" | "list">): StoredLine[] =>
  orderLines(
    linesOf(jobId, records),
    groupsOf(records.get(entities, jobId).attributes).map(({ key }) => key),
  );

/** Gives the lines the places in which they are listed. */
export function placeLines(records: Writer, { now }: Visit, lines: StoredLine[]): void {
  // Places count from 1. A line that already has its number isn't written, so its changedAt stays
  // as it was.
  for (const [index, { _id, attributes }] of lines.entries())
    if (lineOrderOf(attributes) !== index + 1) setOnLine(records, now, _id, { line_order: index + 1 });
}

const byId = (one: StoredLine, other: StoredLine): number => {
  const [a, b] = [lineCode(one.attributes), lineCode(other.attributes)];
  // Lines without an ID sort after those with one, and two without are equal, so they keep their
  // order.
  if (!a || !b) return Number(!a) - Number(!b);
  // Numbers within an ID compare by value, so "2" comes before "10".
  return a.localeCompare(b, "en-AU", { numeric: true });
};

/** Where lines go in the order of their IDs, puts them there after a change. One without stays under its neighbour. */
export function keepInOrderOfIds(records: Writer, visit: Visit, jobId: string): void {
  if (records.get(entities, jobId).attributes?.line_sort !== "id") return;
  // Each block is a line with the lines without an ID below it, and moves as one. A line without
  // an ID at the very top starts a block of its own.
  const blocks: [StoredLine, ...StoredLine[]][] = [];
  for (const line of linesOnPage(jobId, records)) {
    const above = blocks.at(-1);
    if (above && !lineCode(line.attributes)) above.push(line);
    else blocks.push([line]);
  }
  // Blocks are compared by their first line. If "01" in 01, none, 02 becomes "12", the blocks [12,
  // none] and [02] end up as 02, 12, none.
  placeLines(records, visit, blocks.sort(([one], [other]) => byId(one, other)).flat());
}
