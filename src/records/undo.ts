/** The changes of a record's history that can be taken back now, by their ids. */
export type UndoableChanges = Record<string, unknown>;

/** Changes that were made together, and are taken back together. */
export interface UndoSet {
  setId: string;
}
