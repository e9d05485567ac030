import type { MyRole } from "../src/records/access";
import type { Edge, Entity, JobChange } from "../src/records/entities";
import type { Instant } from "../src/records/time";

/** One member of the sample business's staff. */
export interface Staff {
  userId: string;
  name: string;
  email: string;
  role: MyRole;
}

export interface StoredLink extends Edge {
  fromId: string;
  toId: string;
}

/** Everything that the sample business keeps. Each area adds the tables it needs; all read and change the same ones. */
export interface Records {
  staff: Staff[];
  entities: Map<string, Entity>;
  links: StoredLink[];
  /** What changed on a record, newest last, by the record's id. */
  history: Map<string, JobChange[]>;
}

/** Who is asking, and the two doors through which every area reads and changes the records. */
export interface Visit {
  staff: Staff;
  role: MyRole;
  now: Instant;
  records: Records;
  /** A record as this person may see it, or nothing. What a role may not see isn't sent. */
  see(entityId: string): Entity | undefined;
  /** Makes a change, writes it into the record's history and moves the live version. */
  change<T>(about: { entityId?: string; summary: string }, work: () => T): T;
  /** A new id that no record has. */
  newId(kind: string): string;
}
