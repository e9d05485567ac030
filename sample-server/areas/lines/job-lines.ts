import type { EntityAttributes } from "../../../src/records/entities";
import { isCancelled, isLiveLine, isWork, type LineAttributes, type LineItem } from "../../../src/records/lines";
import type { Instant } from "../../../src/records/time";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";

export type StoredLine = StoredEntity & LineItem;

/** The lines on a job, cancelled ones too, or the parts of a line. */
export const linesOf = (parentId: string, { list }: Pick<Visit, "list">): StoredLine[] =>
  list(entities, { parentId, kind: "item" }).filter(isLiveLine) as StoredLine[];

/** Those that still count: a cancelled one stays on its job, but nobody makes it, bills it or copies it. */
export const activeLinesOf = (parentId: string, records: Pick<Visit, "list">): StoredLine[] =>
  linesOf(parentId, records).filter((line) => !isCancelled(line));

/** Tells what is done for the customer, or lent to them, from what is made. A delivery van's wrap has a size. */
export function isService({ name, attributes = {} }: Pick<StoredEntity, "name" | "attributes">): boolean {
  const { item_type, material, width_mm }: LineAttributes = attributes;
  return item_type ? ["service", "hire"].includes(item_type) : isWork(name) && !material && !width_mm;
}

/** The lines that something is made for. */
export const linesToMake = (jobId: string, records: Pick<Visit, "list">): StoredLine[] =>
  activeLinesOf(jobId, records).filter((line) => !isService(line));

/** A line or part that must be there. */
export function getLine({ get }: Pick<Visit, "get">, lineId: string): StoredLine {
  const line = get(entities, lineId);
  if (!isLiveLine(line)) throw new Refusal(422, "That line isn't on the job any more.");
  return line as StoredLine;
}

/** Sets the named attributes of a line and leaves the others; null or `undefined` removes one. */
export function setOnLine(
  { get, patch }: Pick<Writer, "get" | "patch">,
  now: Instant,
  lineId: string,
  changes: EntityAttributes,
): void {
  const all = Object.entries({ ...get(entities, lineId).attributes, ...changes });
  patch(entities, lineId, { attributes: Object.fromEntries(all.filter(([, value]) => value != null)), changedAt: now });
}
