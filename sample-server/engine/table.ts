import type { Business } from "./business";
import type { Viewer } from "./staff";

/** One record; it is never changed in place, a change puts another one there. */
export interface Row {
  readonly _id: string;
}

/**
 * One table of what the business keeps. Each area declares the ones it needs; every area may read and change all
 * of them.
 */
export interface Table<R extends Row> {
  /** Begins the ids of new records. */
  readonly name: string;
  /** The sample records, laid in when somebody first asks for the table. */
  readonly sample: (business: Business) => R[];
  /** What a member of staff sees of a record: all of it, less of it, or nothing. Left out, everybody sees all. */
  readonly seenBy?: (record: R, viewer: Viewer) => R | undefined;
}

export const table = <R extends Row>(
  name: string,
  sample: Table<R>["sample"],
  seenBy?: Table<R>["seenBy"],
): Table<R> => ({ name, sample, seenBy });
