import type { ActivityKind, TimelineEntry } from "../../src/records/activity";
import type { Instant } from "../../src/records/time";
import type { Row, Table } from "./table";

/** What a change is about, for the history. */
export interface About {
  /** The record it belongs to: a job, a line, a contact. */
  entityId?: string;
  summary: string;
  /** An edit, unless it says otherwise. */
  kind?: ActivityKind;
  /** The entry of an earlier change that this one belongs to: they are told as one, and taken back together. */
  partOf?: Change;
}

/** What one change did to one record, kept so that it can be taken back. */
export interface Step {
  table: Table<Row>;
  id: string;
  before?: Row;
  after?: Row;
}

/** What set it off, where it wasn't a person with the app. */
type SetOff = Pick<TimelineEntry, "because" | "askedBy" | "thread">;

/** One entry of the history. */
export interface Change extends Required<Pick<About, "summary" | "kind">>, Pick<About, "entityId">, SetOff, Row {
  at: Instant;
  /** Without an id it was the business's server itself. */
  by: { id?: string; name?: string };
  steps: Step[];
}
