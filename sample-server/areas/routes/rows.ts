import type { PrintRun } from "../../../src/records/floor";
import type { RouteStep, StepMaterial } from "../../../src/records/steps";
import type { ClockTime, Instant } from "../../../src/records/time";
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
  /** What it was to use, once the floor has taken other stock: other lines are made of that, and prices rest on it. */
  planned?: StoredStep["materials"];
  /** Of a print-file step. */
  state?: ProofState;
  /** The member of staff who ticked it. */
  doneBy?: string;
  /** The machine that somebody has placed it on. */
  equipmentId?: string;
  /** The run in which it goes through its machine with others. */
  runId?: string;
  /** Putting it up: on the job's next install day, unless it was put on another or at a time of its own. */
  dayId?: string;
  from?: ClockTime;
  to?: ClockTime;
}

/** Pieces that go through a machine together. */
export interface StoredRun extends PrintRun {
  /** Once it is done: what it finished, and how many pieces of each were done before. */
  finished?: { stepId: string; qty?: number }[];
}

/** What somebody on the floor has noted on a step. */
export interface StoredNote extends Row {
  stepId: string;
  note: string;
  by: string;
  at: Instant;
}
