import type { Instant } from "../../../src/records/time";
import type { Row } from "../../engine/table";
import type { Turn } from "./turns";

/** One message in somebody's own conversation with the assistant, and what the assistant did. */
export interface SessionMessage extends Row {
  staffId: string;
  text: string;
  at: Instant;
  /** Where it was written, when it wasn't in the app or on the website. */
  surface?: string;
  turn: Turn;
}
