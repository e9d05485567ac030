import type { RouteStep, StepMaterial } from "../../../src/records/steps";
import type { ClockTime } from "../../../src/records/time";
import type { Row } from "../../engine/table";

/** How far the proof of a print file is, once there is one. */
export type ProofState = "to_check" | "with_customer" | "changes" | "approved";

/** A step as it is kept; its name, its type and the like are those of its process. */
export interface StoredStep
  extends Row,
    Pick<RouteStep, "processId" | "position" | "archived" | "doneAt" | "sided" | "makes" | "note" | "qtyDone"> {
  /** The line or part that it is done on. */
  itemId: string;
  materials: Omit<StepMaterial, "name">[];
  /** Of a print-file step. */
  state?: ProofState;
  /** The member of staff who ticked it. */
  doneBy?: string;
  /** Putting it up: on the job's next install day, unless it was put on another or at a time of its own. */
  dayId?: string;
  from?: ClockTime;
  to?: ClockTime;
}
