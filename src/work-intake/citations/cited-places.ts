import type { IconName } from "@/platform/icon-name";
import type { CitePlace, LineCite } from "@/records/citations";
import { SOMEONE } from "@/records/staff";
import { joined } from "@/words/joined";

const PLACE_ICONS: Record<string, IconName> = {
  email: "mail-outline",
  file: "document-text-outline",
  sheet: "grid-outline",
  link: "link-outline",
  pasted: "clipboard-outline",
  folder: "folder-open-outline",
};

export const placeIcon = (place?: CitePlace): IconName => PLACE_ICONS[place?.kind ?? ""] ?? "document-text-outline";

const MONTHS = "Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec".split(" ");

/** "7 Mar", as it was written: a date in what they sent needn't be one. */
function dayIn(when?: string | null): string | undefined {
  const [, month, day] = /^\d{4}-(\d{2})-(\d{2})/.exec(when ?? "") ?? [];
  return day && joined([String(Number(day)), MONTHS[Number(month) - 1]], " ");
}

/** A place in a few words: "dana · 7 Mar", "Order.pdf". */
export function placeWords({ kind, name, when }: CitePlace): string {
  if (kind === "pasted") return "What was pasted";
  if (kind === "folder") return "File names";
  if (kind !== "email") return name;
  const sender = /^[^\s@]*/.exec(name)?.[0];
  return joined([sender, dayIn(when)]);
}

/** How a file came, when it came by e-mail. */
export function cameWords({ via }: CitePlace): string | undefined {
  if (!via) return undefined;
  const mail = joined([`${via.from || SOMEONE}'s email`, dayIn(via.when)], ", ");
  return via.how === "attached" ? `Attached to ${mail}` : `From the link in ${mail}`;
}

/** The cells of a row of a table, or nothing when the text isn't one. */
function cellsOf(text: string): string[] | undefined {
  if (!/\s\|\s|^\s*\|/.test(text)) return undefined;
  const row = text.trim();
  const cells = row.split(/\s*\|\s*/);
  if (row.startsWith("|")) cells.shift();
  if (row.endsWith("|") && cells.length > 1) cells.pop();
  return cells.length > 1 ? cells : undefined;
}

export interface CiteColumn {
  head?: string;
  cell: string;
}

/** The filled cells of a quoted row, each with its heading; nothing for a sentence. */
export function citeColumns({ said, head }: LineCite): CiteColumn[] | undefined {
  const heads = cellsOf(head ?? "") ?? [];
  const columns = cellsOf(said ?? "")?.map((cell, index) => ({ cell, ...(heads[index] && { head: heads[index] }) }));
  const filled = columns?.filter(({ cell }) => cell);
  return filled?.length ? filled : undefined;
}
