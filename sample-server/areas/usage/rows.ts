import type { UsageEntry } from "../../../src/records/floor";
import type { Instant } from "../../../src/records/time";
import type { Row } from "../../engine/table";

/** Material that a step has used up. */
export interface StoredUse extends Row, UsageEntry {
  stepId: string;
  /** "floor" when somebody has said so, "estimate" while it is what was planned. */
  source: "floor" | "estimate";
  by: string;
  at: Instant;
}
