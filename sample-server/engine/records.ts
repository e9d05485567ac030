import type { Business } from "./business";
import type { Step } from "./history";
import type { Row, Table } from "./table";

type Rows = Map<string, Row>;

/** The records themselves, table by table. Each table begins with its sample. */
export class Records {
  private tables = new Map<unknown, Rows>();
  private readonly indexes = new WeakMap<Rows, Map<string, Map<unknown, Row[]>>>();

  constructor(private readonly business: Business) {}

  private rows<R extends Row>(asked: Table<R>): Map<string, R> {
    let rows = this.tables.get(asked);
    if (!rows) {
      rows = new Map(asked.sample(this.business).map((record) => [record._id, record]));
      this.tables.set(asked, rows);
    }
    return rows as Map<string, R>;
  }

  find<R extends Row>(asked: Table<R>, id: string): R | undefined {
    return this.rows(asked).get(id);
  }

  list<R extends Row>(asked: Table<R>, where: Partial<R> = {}): R[] {
    const rows = this.rows(asked);
    const [first, ...others] = Object.entries(where);
    if (!first) return [...rows.values()];
    const found = this.matching(rows, ...first);
    return (
      others.length
        ? found.filter((row) => others.every(([name, value]) => row[name as keyof Row] === value))
        : [...found]
    ) as R[];
  }

  private matching(rows: Rows, member: string, value: unknown): Row[] {
    if (member !== "_id") return this.indexOf(rows, member).get(value) ?? [];
    // No index is needed for this one, and every change would have it made anew.
    const row = rows.get(String(value));
    return row ? [row] : [];
  }

  /** The rows of a table by one member, so that asking for a job's lines takes no longer in a large business. */
  private indexOf(rows: Rows, member: string): Map<unknown, Row[]> {
    const indexes = this.indexes.get(rows) ?? new Map<string, Map<unknown, Row[]>>();
    this.indexes.set(rows, indexes);
    let index = indexes.get(member);
    if (!index) {
      index = new Map();
      for (const row of rows.values()) {
        const value = row[member as keyof Row];
        const group = index.get(value);
        if (group) group.push(row);
        else index.set(value, [row]);
      }
      indexes.set(member, index);
    }
    return index;
  }

  /** Puts a record in, or takes it out where there is none, and tells what that has changed. */
  put<R extends Row>(asked: Table<R>, id: string, record: R | undefined): Step {
    const rows = this.rows(asked);
    const before = rows.get(id);
    if (record) rows.set(id, record);
    else rows.delete(id);
    this.indexes.delete(rows);
    return { table: asked as unknown as Table<Row>, id, before, after: record };
  }

  /** Lets work change copies of the tables, so that even the order of the records stays. */
  tryOut<T>(work: () => T): T {
    const kept = this.tables;
    this.tables = new Map([...kept].map(([asked, rows]) => [asked, new Map(rows)]));
    try {
      return work();
    } finally {
      this.tables = kept;
    }
  }
}
