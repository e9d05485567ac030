import type { Folder, Shelf } from "@/records/folders";

/** A row on a shelf: a folder, an entry in one or at the top level, words in an open folder, or "New folder". */
export type ShelfRow<Entry> =
  | { key: string; kind: "folder"; folder: Folder; open: boolean }
  | { key: string; kind: "entry"; entry: Entry; inside?: boolean }
  | { key: string; kind: "note"; text: string }
  | { key: "new-folder"; kind: "new-folder" };

interface Laid<Entry> {
  shelf: Shelf;
  folders: Folder[];
  isOpen: (name: string) => boolean;
  /** The rows in an open folder; none when it is empty. */
  inside: (folder: Folder) => ShelfRow<Entry>[];
  /** The rows at the top level, which come last. */
  loose: ShelfRow<Entry>[];
  /** Whether the user looks after the folders. */
  mayChange: boolean;
}

/** A shelf as it is laid out while nothing is searched for. One without entries or folders has no rows at all. */
export function shelfRows<Entry>({ shelf, folders, isOpen, inside, loose, mayChange }: Laid<Entry>): ShelfRow<Entry>[] {
  if (!folders.length && !loose.length) return [];
  const rows = folders.flatMap((folder): ShelfRow<Entry>[] => {
    const { name } = folder;
    const open = isOpen(name);
    const row: ShelfRow<Entry> = { key: `folder:${name}`, kind: "folder", folder, open };
    if (!open) return [row];
    const held = inside(folder);
    const note: ShelfRow<Entry> = { key: `empty:${name}`, kind: "note", text: mayChange ? EMPTY[shelf] : "Empty." };
    return [row, ...(held.length ? held : [note])];
  });
  return [...rows, ...(mayChange ? [NEW_FOLDER] : []), ...loose];
}

const NEW_FOLDER = { key: "new-folder", kind: "new-folder" } as const;

const EMPTY: Record<Shelf, string> = {
  products: "Empty. Hold a product to move it in.",
  jobTemplates: "Empty. Hold a template to move it in.",
};
