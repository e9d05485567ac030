import type { ActivityKind } from "../../src/records/activity";
import type { Instant } from "../../src/records/time";
import type { Row, Table } from "./table";

/** What a change is about, for the history. */
export interface About {
  /** The record it belongs to: a job, a line, a contact. */
  entityId?: string;
  summary: string;
  /** An edit, unless it says otherwise. */
  kind?: ActivityKind;
}

/** What one change did to one record, kept so that it can be taken back. */
export interface Step {
  table: Table<Row>;
  id: string;
  before?: Row;
  after?: Row;
}

/** One entry of the history. */
export interface Change extends Required<Pick<About, "summary" | "kind">>, Pick<About, "entityId">, Row {
  at: Instant;
  by: { id?: string; name?: string };
  steps: Step[];
}
