/** The lists that have folders of their own, with what stands on each. */
export const SHELF_WORDS = { products: "product", jobTemplates: "template" } as const;
export type Shelf = keyof typeof SHELF_WORDS;

/** A folder of a shelf. It is known by its name, whatever the capitals, and holds entries but no other folders. */
export interface Folder {
  name: string;
  /** How many entries lie in it. */
  count: number;
}

/** What lies on a shelf. */
export interface ShelfEntry {
  _id: string;
  name: string;
  /** The folder that it lies in; none at the top level. */
  folder?: string | null;
  /** Zovri has proposed it, and nobody has kept it yet. */
  suggested?: { why?: string | null } | null;
}

/** Whether two names mean the same folder; nothing and an empty name are the top level. */
export const isSameFolder = (one?: string | null, other?: string | null): boolean =>
  (one ?? "").toLowerCase() === (other ?? "").toLowerCase();
