import type { AttributeDef, EntityDetail, PartRef } from "@/records/entities";
import { isLiveLine, jobIdOf, type LineItem } from "@/records/lines";

/** A line or a part of one, as its page shows it. */
export interface LineView {
  line: LineItem;
  /** Of a part: the line that it belongs to. */
  partOf?: PartRef;
  /** The job that it is on, also of a part. */
  jobId?: string;
  /** Still on the line. */
  parts: LineItem[];
  attributeDefs: AttributeDef[];
}

export const lineView = ({ entity, partOf, related, items, attributeDefs = [] }: EntityDetail): LineView => ({
  line: entity as LineItem,
  partOf,
  jobId: jobIdOf({ related }),
  parts: items.filter(isLiveLine),
  attributeDefs,
});
