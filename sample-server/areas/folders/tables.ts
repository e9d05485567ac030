/*
 * Stores the folders of each shelf and finds the table behind a shelf. The sample folders are read
 * off the sample entries themselves, so every folder that a sample entry names exists.
 */
import { SHELF_WORDS, type Shelf, type ShelfEntry } from "../../../src/records/folders";
import type { Business } from "../../engine/business";
import { type Row, type Table, table } from "../../engine/table";
import { jobTemplates } from "../jobs/tables";
import { products } from "../products/tables";

interface StoredFolder extends Row {
  shelf: Shelf;
  name: string;
}

type StoredEntry = ShelfEntry & { archived?: boolean };

const entries = { products, jobTemplates } as unknown as Record<Shelf, Table<StoredEntry>>;

/** The table of what lies on a shelf. */
export const entriesOn = (shelf: Shelf): Table<StoredEntry> => entries[shelf];

const EMPTY: Record<Shelf, string> = { products: "Christmas", jobTemplates: "One day" };

/** Those that the sample entries lie in, and an empty one on each shelf. */
const sampleFolders = (business: Business): StoredFolder[] =>
  (Object.keys(SHELF_WORDS) as Shelf[]).flatMap((shelf) => {
    // An entry without a folder yields an empty list, which `flatMap` drops.
    const used = entriesOn(shelf)
      .sample(business)
      .flatMap(({ folder }) => folder || []);
    // The set keeps one folder per name, with ids such as `folder-products-Christmas`.
    return [...new Set([...used, EMPTY[shelf]])].map((name) => ({ _id: `folder-${shelf}-${name}`, shelf, name }));
  });

export const folders = table<StoredFolder>("folder", sampleFolders);
