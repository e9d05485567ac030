import type { LineAttributes } from "../../../src/records/lines";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { copySteps } from "../routes/line-steps";
import { linesOf, type StoredLine } from "./job-lines";

/** What belongs to the one line alone: its ID, what holds it up, and the price that is being worked out for it. */
const NOT_COPIED: (keyof LineAttributes)[] = ["item_code", "hold", "ai_price"];

/** Makes a line again, with its steps and parts. */
export function copyLine(
  records: Writer,
  visit: Visit,
  line: StoredLine,
  onto: { parentId?: string; attributes?: LineAttributes } = {},
): StoredLine {
  const { stage: _stage, ...kept } = line;
  const attributes: LineAttributes = { ...line.attributes, ...onto.attributes };
  for (const key of NOT_COPIED) delete attributes[key];
  const copy: StoredLine = {
    ...kept,
    _id: records.newId("line"),
    parentId: onto.parentId ?? line.parentId,
    attributes,
    changedAt: visit.now,
  };
  records.add(entities, copy);
  copySteps(records, line._id, copy._id);
  for (const part of linesOf(line._id, records)) copyLine(records, visit, part, { parentId: copy._id });
  return copy;
}
