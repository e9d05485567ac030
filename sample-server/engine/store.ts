import type { MyRole } from "../../src/records/access";
import type { Instant } from "../../src/records/time";
import type { Business } from "./business";
import { changeOver } from "./change-over";
import type { About, Change, Step } from "./history";
import { isLess, marked } from "./less-of";
import { Records } from "./records";
import { Refusal } from "./refusal";
import { type Role, type Staff, type Viewer, viewerOf } from "./staff";
import type { Row, Table } from "./table";
import { Uploads } from "./uploads";

/** Reads and changes records as they are kept, whatever the role; only a change gets hold of it. */
export interface Writer {
  /** A record that must be there; asking for one that isn't refuses the call. */
  get<R extends Row>(table: Table<R>, id: string): R;
  list<R extends Row>(table: Table<R>, where?: Partial<R>): R[];
  /** Adds a record under a new id, or under its own. */
  add<R extends Row>(table: Table<R>, record: Omit<R, "_id"> & { _id?: string }): R;
  /** Changes the named members and leaves the others; `undefined` removes one. */
  patch<R extends Row>(table: Table<R>, id: string, members: Partial<R>): R;
  remove<R extends Row>(table: Table<R>, id: string): void;
  newId(kind: string): string;
}

/** One request of a member of staff, with the two doors through which every area reads and changes the records. */
export interface Visit {
  readonly staff: Staff;
  readonly role: MyRole;
  readonly now: Instant;
  /** The live version: it has moved when anything was changed. */
  readonly version: number;
  /** The first door knows the role: what this person may not see doesn't come out. */
  see<R extends Row>(table: Table<R>, id: string): R | undefined;
  /** One that must be there; a call about any other is refused. */
  get<R extends Row>(table: Table<R>, id: string): R;
  /** Every record that this person may see, or those whose members equal the given ones. */
  list<R extends Row>(table: Table<R>, where?: Partial<R>): R[];
  /** The second door writes the history and moves the live version. */
  change<T>(about: About, work: (records: Writer) => T): T;
  /** Changes what belongs in no history: that a mail was read, where somebody is. */
  quietly<T>(work: (records: Writer) => T): T;
  /** Makes changes to see what they come to; nothing of them stays. */
  tryOut<T>(work: (records: Writer) => T): T;
  /** What this request has changed so far. */
  readonly changes: Change[];
  /** The bytes of uploaded files. */
  readonly uploads: Uploads;
  /** Where this server is reached, for addresses in its answers. */
  readonly origin: string;
}

/** Who is named in the history: a member of staff, or what the business's server does by itself. */
export type Author = Pick<Staff, "_id" | "name">;

function there<R>(record: R | undefined): R {
  if (!record) throw new Refusal(422, "That isn't here any more.");
  return record;
}

/** Whether anything is different in the end. Taking a record away and putting it back as it was changes nothing. */
const changesAnything = (steps: Step[]) =>
  steps.some(({ table, id }) => {
    const ofRecord = steps.filter((step) => step.table === table && step.id === id);
    const before = ofRecord[0]?.before;
    return changeOver(before, before, ofRecord.at(-1)?.after) !== before;
  });

/** Everything that the sample business keeps while the server runs. */
export class Store {
  private version = 1;
  private readonly records: Records;
  private readonly viewers = new WeakMap<Staff, { viewer: Viewer; role?: Role }>();
  private readonly seen = new WeakMap<Viewer, WeakMap<Row, Row | undefined>>();
  private lastId = 0;

  readonly uploads = new Uploads();

  /**
   * @param history where every change is noted
   * @param roles what the staff may see
   */
  constructor(
    business: Business,
    private readonly history: Table<Change>,
    private readonly roles: Table<Role>,
  ) {
    this.records = new Records(business);
  }

  find<R extends Row>(asked: Table<R>, id: string): R | undefined {
    return this.records.find(asked, id);
  }

  list<R extends Row>(asked: Table<R>, where?: Partial<R>): R[] {
    return this.records.list(asked, where);
  }

  newId(kind: string): string {
    this.lastId += 1;
    return `${kind}-new-${this.lastId}`;
  }

  /** Carries out a change whole or not at all, and notes it in the history and in `changes`. */
  change<T>(by: Author, about: About, work: (records: Writer) => T, changes: Change[] = []): T {
    const { result, steps } = this.carryOut(work);
    if (steps.length) changes.push(this.note(by, about, steps));
    return result;
  }

  /** The same for what belongs in no history. */
  quietly<T>(work: (records: Writer) => T): T {
    return this.carryOut(work).result;
  }

  /** The same, but nothing of it stays. */
  tryOut<T>(work: (records: Writer) => T): T {
    return this.records.tryOut(() => work(this.writer([])));
  }

  /** Keeps what no screen waits for: the live version stays. */
  keep<R extends Row>(asked: Table<R>, record: R): void {
    this.records.put(asked, record._id, record);
  }

  private carryOut<T>(work: (records: Writer) => T): { result: T; steps: Step[] } {
    const steps: Step[] = [];
    try {
      const result = work(this.writer(steps));
      // Saving what is there already changes nothing, so nobody hears of it.
      if (!changesAnything(steps)) return { result, steps: [] };
      this.version += 1;
      return { result, steps };
    } catch (error) {
      for (const step of steps.reverse()) this.records.put(step.table, step.id, step.before);
      throw error;
    }
  }

  private note({ _id: id, name }: Author, { partOf, ...about }: About, steps: Step[]): Change {
    const change: Change = partOf
      ? { ...partOf, steps: [...partOf.steps, ...steps] }
      : { kind: "edited", ...about, _id: this.newId(this.history.name), at: Date.now(), by: { id, name }, steps };
    this.records.put(this.history, change._id, change);
    return change;
  }

  private writer(steps: Step[]): Writer {
    const put = <R extends Row>(asked: Table<R>, id: string, record: R | undefined) => {
      // Kept, it would take from everybody what this one person may not see.
      if (isLess(record)) throw new Error(`Read ${asked.name} ${id} by the change itself: a visit sees less of it.`);
      steps.push(this.records.put(asked, id, record));
    };
    const get = <R extends Row>(asked: Table<R>, id: string): R => there(this.find(asked, id));
    return {
      get,
      list: (asked, where) => this.list(asked, where),
      add: <R extends Row>(asked: Table<R>, record: Omit<R, "_id"> & { _id?: string }) => {
        const added = { ...record, _id: record._id ?? this.newId(asked.name) } as unknown as R;
        put(asked, added._id, added);
        return added;
      },
      patch: (asked, id, members) => {
        const changed = { ...get(asked, id), ...members };
        put(asked, id, changed);
        return changed;
      },
      remove: (asked, id) => {
        get(asked, id);
        put(asked, id, undefined);
      },
      newId: (kind) => this.newId(kind),
    };
  }

  /** What a member of staff sees of a record, worked out once: neither of the two changes in place. */
  private seenBy<R extends Row>(viewer: Viewer, asked: Table<R>, record: R): R | undefined {
    if (!asked.seenBy) return record;
    const seen = this.seen.get(viewer) ?? new WeakMap<Row, Row | undefined>();
    this.seen.set(viewer, seen);
    if (!seen.has(record)) seen.set(record, marked(asked.seenBy(record, viewer), record));
    return seen.get(record) as R | undefined;
  }

  /** The same viewer until the person or their role changes, so that what they see isn't worked out anew. */
  private viewer(staff: Staff): Viewer {
    const role = this.find(this.roles, staff.roleKey);
    const known = this.viewers.get(staff);
    if (known?.role === role && known) return known.viewer;
    const viewer = viewerOf(staff, role);
    this.viewers.set(staff, { viewer, role });
    return viewer;
  }

  /** Opens the two doors for one request. */
  visit(staff: Staff, origin = "http://localhost"): Visit {
    const viewer = this.viewer(staff);
    const changes: Change[] = [];
    const see = <R extends Row>(asked: Table<R>, id: string): R | undefined => {
      const record = this.find(asked, id);
      return record && this.seenBy(viewer, asked, record);
    };
    return {
      staff,
      role: viewer.role,
      now: Date.now(),
      version: this.version,
      see,
      get: (asked, id) => there(see(asked, id)),
      list: (asked, where) => this.list(asked, where).flatMap((record) => this.seenBy(viewer, asked, record) ?? []),
      change: (about, work) => this.change(staff, about, work, changes),
      quietly: (work) => this.quietly(work),
      tryOut: (work) => this.tryOut(work),
      changes,
      uploads: this.uploads,
      origin,
    };
  }
}
