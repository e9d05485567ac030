/*
 * Adds lines to a job, copies them and takes them off, and gives other modules the same steps as
 * functions. Each call checks the role first and then does its writes inside one visit.change, so
 * they are kept as one entry in the history. A new line or copy has to be stored before place
 * runs, because place reads the job's lines again and numbers them from what it finds. Removal
 * works from the bottom up, with the line's own row last.
 */
import { priceNow } from "../../../src/records/line-prices";
import type { linesCalls } from "../../../src/server-calls/lines";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import type { Row } from "../../engine/table";
import { beginAiPrice } from "../ai-prices/work";
import { storedFiles } from "../artwork-files/tables";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { steps } from "../routes/tables";
import { copyLine } from "./copying";
import { getLine, linesOf, type StoredLine } from "./job-lines";
import { keepInOrderOfIds, linesOnPage, placeLines } from "./order";
import { priceLine, priceWithoutPart } from "./prices/price-lines";

/** Putting lines on a job, and taking them off for good. */
export const addingCalls = {
  "lines:add": ({ jobId, name, groupKey, afterId, ...attributes }, visit) => {
    refuseUnlessRunsJobs(visit, "to add lines");
    if (!name.trim()) throw new Refusal(422, 'What is it? e.g. "Shopfront sign".');
    visit.change({ entityId: jobId, summary: `Added ${name.trim()}`, kind: "added" }, (records) => {
      // An afterId that isn't on this job finds nothing, and the new line then follows no one.
      const above = linesOf(jobId, records).find(({ _id }) => _id === afterId);
      // The group that is asked for wins; without one the line joins the group of its neighbour
      // above.
      const group_key = groupKey ?? above?.attributes?.group_key;
      const line = addLine(records, visit, jobId, { name: name.trim(), attributes: { ...attributes, group_key } });
      // The key is the new line and the value the line it goes under. When above is undefined,
      // place falls back to its empty map.
      place(records, visit, jobId, above && new Map([[line._id, above._id]]));
    });
  },

  "lines:duplicate": ({ lineIds }, visit) => {
    refuseUnlessRunsJobs(visit, "to copy lines");
    // getLine refuses here if one of the lines is gone, before anything is written. An empty list
    // leaves first undefined, which the next check turns away.
    const [first] = lineIds.map((id) => getLine(visit, id));
    if (!first?.parentId) throw new Refusal(400, "Say which lines.");
    const jobId = first.parentId;
    const what = lineIds.length === 1 ? first.name : counted(lineIds.length, "line");
    return visit.change({ entityId: jobId, summary: `Copied ${what}`, kind: "added" }, (records) => {
      // Copies are made in the order in which linesOf lists the lines, not that of lineIds. IDs
      // from other jobs than the first line's drop out.
      const lines = linesOf(jobId, records).filter(({ _id }) => lineIds.includes(_id));
      const copies = new Map(lines.map((line) => [copyLine(records, visit, line)._id, line._id]));
      place(records, visit, jobId, copies);
      return { lineIds: [...copies.keys()] };
    });
  },

  "lines:remove": ({ entityId }, visit) => {
    refuseUnlessRunsJobs(visit, "to take lines off");
    // Read before the removal, as the row with the name and parent is gone afterwards.
    const { name, parentId } = visit.get(entities, entityId);
    visit.change({ entityId: parentId, summary: `Took ${name} off` }, (records) => {
      removeLine(records, entityId);
      priceWithoutPart(records, visit, parentId);
    });
  },
} satisfies Partial<Answers<typeof linesCalls>>;

/** Adds a line with its price. Without one it is priced, or AI prices work it out. */
export function addLine(
  records: Writer,
  visit: Visit,
  jobId: string,
  { name, attributes }: Pick<StoredLine, "name" | "attributes">,
): StoredLine {
  // Given attributes are spread over the quantity of 1, so a quantity key that is present wins,
  // even when it holds undefined.
  const line: StoredLine = {
    _id: records.newId("line"),
    kind: "item",
    name,
    parentId: records.get(entities, jobId)._id,
    attributes: { quantity: 1, ...attributes },
    addedAt: visit.now,
    changedAt: visit.now,
  };
  records.add(entities, line);
  // The checks stop at the first price: one that is given, then one from priceLine, and only when
  // both are undefined does AI begin. A price of 0 counts as a price.
  if (priceNow(line.attributes ?? {}) === undefined && priceLine(records, visit, line) === undefined)
    beginAiPrice(records, visit, line);
  return line;
}

/** Adds a part to a line, as many as there are of the line. */
export const addPart = (
  { add, newId }: Writer,
  { now }: Pick<Visit, "now">,
  line: StoredLine,
  { name, attributes }: Pick<StoredLine, "name" | "attributes">,
): StoredEntity =>
  add(entities, {
    _id: newId("line"),
    kind: "item",
    name,
    parentId: line._id,
    attributes: { item_type: "part", quantity: line.attributes?.quantity, ...attributes },
    changedAt: now,
  });

/** Gives every line of a job its place: new ones below the line that they are told to follow, else last. */
export function place(records: Writer, visit: Visit, jobId: string, follows = new Map<string, string>()): void {
  const lines = linesOnPage(jobId, records);
  // With wall, counter, lectern on the page and lectern told to follow wall, the filter leaves
  // wall and counter, and the result is wall, lectern, counter. A line that others follow must not
  // itself be a key in follows, or its followers fall out of the list and keep their old numbers.
  const inOrder = lines
    .filter(({ _id }) => !follows.has(_id))
    .flatMap((line) => [line, ...lines.filter(({ _id }) => follows.get(_id) === line._id)]);
  placeLines(records, visit, inOrder);
  // Comes last, since a job that is sorted by IDs overrules the places just given.
  keepInOrderOfIds(records, visit, jobId);
}

/** Its parts, steps and files. */
export const onLine = (lineId: string, { list }: Pick<Visit, "list">): Row[] => [
  ...list(entities, { parentId: lineId }),
  ...list(steps, { itemId: lineId }),
  ...list(storedFiles, { itemId: lineId }),
];

/** With its parts, steps and files. */
export function removeLine(records: Writer, lineId: string): void {
  // Each part goes the same way, with its own steps, files and parts. The plain list is used
  // rather than linesOf, so children that linesOf filters out go too.
  for (const { _id } of records.list(entities, { parentId: lineId })) removeLine(records, _id);
  for (const { _id } of records.list(storedFiles, { itemId: lineId })) records.remove(storedFiles, _id);
  for (const { _id } of records.list(steps, { itemId: lineId })) records.remove(steps, _id);
  records.remove(entities, lineId);
}
