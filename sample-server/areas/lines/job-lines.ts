import type { EntityAttributes } from "../../../src/records/entities";
import { isLiveLine, type LineItem } from "../../../src/records/lines";
import type { Instant } from "../../../src/records/time";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";

export type StoredLine = StoredEntity & LineItem;

/** The lines on a job, cancelled ones too, or the parts of a line. */
export const linesOf = (parentId: string, { list }: Pick<Visit, "list">): StoredLine[] =>
  list(entities, { parentId, kind: "item" }).filter(isLiveLine) as StoredLine[];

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
