import type { LineItem } from "@/records/lines";
import { editField } from "@/screen-kit/edit/edit-field";
import { INSTALL, notesTogether, type RoleNote } from "./role-notes";

/** Opens the screen on which a note of a line is written. */
export function editNote(line: LineItem, { key, name, text }: Pick<RoleNote, "key" | "name" | "text">): void {
  const record = { entityId: line._id, userEdit: true };
  const note = { title: `Note for ${name}`, value: text, path: "entities:update", multiline: true } as const;
  const needs = `What ${name} needs to know`;
  if (!key) editField({ ...note, label: "Anything worth remembering about this line", args: record, key: "notes" });
  else if (key === INSTALL)
    editField({
      ...note,
      label: needs,
      args: record,
      key: "attributes.install_notes",
      hint: "The installer's link shows this note too.",
      // Emptied, it would give way to an older one that is kept with the other roles' notes.
      required: INSTALL in notesTogether(line),
    });
  else
    editField({
      ...note,
      label: needs,
      args: { ...record, attributes: { notes_for: notesTogether(line) } },
      key: ["attributes", "notes_for", key],
    });
}
