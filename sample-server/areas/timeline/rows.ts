import type { ActivityKind } from "../../../src/records/activity";
import type { ClockTime } from "../../../src/records/time";
import type { Change } from "../../engine/history";

/** Something that was done before the server started. */
export interface SampleChange extends Partial<Pick<Change, "because" | "askedBy" | "thread" | "steps">> {
  id: string;
  entityId?: string;
  at: [day: number, time: ClockTime];
  /** The id of a member of staff. Left out, the business's server did it by itself. */
  by?: string;
  kind: ActivityKind;
  summary: string;
}
