import type { OrgRole } from "@/records/access";
import { str } from "@/records/attributes";
import type { LineItem } from "@/records/lines";
import { keyWords } from "@/words/capitalised";

/** The key of the note for everyone. */
const EVERYONE = "";

/** Its note has an attribute of its own, which the installer's link shows, too. */
export const INSTALL = "install";

/** The note of a line for one role, or for everyone. */
export interface RoleNote {
  key: string;
  /** Whom it is for. */
  name: string;
  /** Missing on the one for everyone, which always has its place. */
  text?: string;
  /** It is for the signed-in user's role. */
  isMine: boolean;
}

type Notes = Record<string, string>;

/** The role notes that are kept together: keys and texts without blanks around them, and no empty ones. */
export function notesTogether({ attributes }: Pick<LineItem, "attributes">): Notes {
  const kept: unknown = attributes?.notes_for;
  if (typeof kept !== "object" || kept === null || Array.isArray(kept)) return {};
  return Object.fromEntries(
    Object.entries(kept).flatMap(([key, text]) =>
      key.trim() && typeof text === "string" && text.trim() ? [[key.trim(), text.trim()]] : [],
    ),
  );
}

/** A line's notes as they stand on its page: the user's own first, then everyone's, then the other roles' in order. */
export function roleNotes(line: LineItem, roles: readonly OrgRole[] = [], myRole?: string): RoleNote[] {
  const install = str(line.attributes?.install_notes)?.trim();
  const texts = { ...notesTogether(line), ...(install && { [INSTALL]: install }) };
  const place = ({ key, isMine }: RoleNote): number => {
    if (isMine) return -2;
    if (key === EVERYONE) return -1;
    const known = roles.findIndex((role) => role.key === key);
    return known < 0 ? roles.length : known;
  };
  return [
    { key: EVERYONE, name: "everyone", text: str(line.notes)?.trim(), isMine: false },
    ...Object.entries(texts).map(([key, text]) => ({ key, name: roleName(key, roles), text, isMine: key === myRole })),
  ].sort((one, other) => place(one) - place(other));
}

/** Also of a role that the business no longer has. */
function roleName(key: string, roles: readonly OrgRole[]): string {
  return roles.find((role) => role.key === key)?.name ?? keyWords(key);
}

/** What takes a note off the line, wherever it was kept. */
export function withoutNote(line: LineItem, key: string) {
  if (key === EVERYONE) return { notes: "" };
  const { [key]: gone, ...others } = notesTogether(line);
  const notes_for = Object.keys(others).length ? others : null;
  if (key !== INSTALL) return { attributes: { notes_for } };
  return { attributes: { install_notes: null, ...(gone !== undefined && { notes_for }) } };
}
