/*
 * Pins down the order in which a reader gets a line's notes, and the change that takes one note
 * off while the others stay. `roleNotes` is checked by names and texts, `withoutNote` by the exact
 * change it hands back.
 */
import type { LineAttributes, LineItem } from "@/records/lines";
import { roleNotes, withoutNote } from "./role-notes";

const line = (attributes: LineAttributes | Record<string, unknown>, notes?: string): LineItem => ({
  _id: "line",
  kind: "item",
  name: "Fascia",
  notes,
  attributes: attributes as LineAttributes,
});
const roles = [
  { key: "design", name: "Design" },
  { key: "install", name: "Install" },
  { key: "production", name: "Printing" },
];

test("the user's own note comes first, then everyone's, the roles in order, and keys that are no role", () => {
  // `production` is the reader's role, so its note leads although `design` is earlier in the
  // roles. `night_shift-b` is no role's key, so it comes last, named by its words.
  const notes_for = {
    "night_shift-b": " Lock up ",
    production: "Match the door",
    design: "Use the old logo",
    " ": "x",
  };
  const shown = roleNotes(line({ notes_for: { ...notes_for, empty: " " } }, " "), roles, "production");
  expect(shown.map(({ name, text }) => [name, text])).toEqual([
    ["Printing", "Match the door"],
    ["everyone", undefined],
    ["Design", "Use the old logo"],
    ["Night shift b", "Lock up"],
  ]);
});

// `notes_for` turns into `null` once its last note goes, and stays out of the change when no note
// for `install` was kept in it.
test.each<[Record<string, unknown>, string, object]>([
  [{}, "", { notes: "" }],
  [{ notes_for: { "a.b": "1", design: "2" } }, "a.b", { attributes: { notes_for: { design: "2" } } }],
  [{ notes_for: { design: "2", " ": "x" } }, "design", { attributes: { notes_for: null } }],
  [{ install_notes: "1", notes_for: { design: "2" } }, "install", { attributes: { install_notes: null } }],
  [{ notes_for: { install: "1" } }, "install", { attributes: { install_notes: null, notes_for: null } }],
])("from %j the note %j comes off by %j", (attributes, key, change) => {
  expect(withoutNote(line(attributes), key)).toEqual(change);
});
