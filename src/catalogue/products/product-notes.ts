import type { OrgRole } from "@/records/access";
import { str } from "@/records/attributes";
import type { KitItem, Product, ProductPart } from "@/records/products";
import { keyWords } from "@/words/capitalised";

export interface ProductNote {
  heading: string;
  text: string;
}

/** Something with notes that go on a line with it. */
interface Noted {
  note?: unknown;
  notes_for?: Record<string, unknown> | null;
}

/** The notes for everyone and for single roles; blank ones aren't there. */
export function notesOf({ note, notes_for }: Noted, roles: readonly OrgRole[] = []): ProductNote[] {
  const whoIs = (key: string) => roles.find((role) => role.key === key)?.name ?? keyWords(key);
  const all = [
    { heading: "For everyone", text: str(note)?.trim() },
    ...Object.entries(notes_for ?? {}).map(([key, text]) => ({
      heading: `For ${whoIs(key)}`,
      text: str(text)?.trim(),
    })),
  ];
  return all.flatMap(({ heading, text }) => (text ? { heading, text } : []));
}

/** The product's own notes, and those of each item of a kit that has several. */
export function jobNotes({ note, notesFor, items }: Product, roles?: readonly OrgRole[]) {
  const severalItems = items && items.length > 1 ? items : [];
  return {
    own: notesOf({ note, notes_for: notesFor }, roles),
    ofItems: severalItems
      .map((item) => ({ key: item.key, name: item.name, notes: notesOf(item, roles) }))
      .filter(({ notes }) => notes.length > 0),
  };
}

/** A part of a product, or of an item of a kit. */
export interface ListedPart {
  part: ProductPart;
  item?: KitItem;
}

/** Everything that goes into a product, item by item. */
export const partsOf = ({ items, parts }: Product): ListedPart[] =>
  items?.length
    ? items.flatMap((item) => (item.parts ?? []).map((part) => ({ part, item })))
    : (parts ?? []).map((part) => ({ part }));
