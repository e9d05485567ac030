import { type LaidOutPaper, PAPER_KIND_WORDS, type PaperTemplate, type PaperVersion } from "@/records/paper-layouts";
import { dateAs } from "@/screen-kit/words";
import { joined } from "@/words/joined";

export const isLaidOut = (kind: PaperTemplate["kind"]): kind is LaidOutPaper => kind !== "own";

/** What the layout is for, in the middle of a sentence. */
export const paperWords = ({ kind, name }: Pick<PaperTemplate, "kind" | "name">): string =>
  isLaidOut(kind) ? PAPER_KIND_WORDS[kind] : name.toLowerCase();

export function standing({ kind, name, inUse }: Pick<PaperTemplate, "kind" | "name" | "inUse">): string {
  if (!isLaidOut(kind)) return `Your own paperwork: every job's Paperwork has ${name}.`;
  const words = PAPER_KIND_WORDS[kind];
  return inUse ? `Your ${words} prints on this layout.` : `A layout for your ${words}. It isn't the one printed yet.`;
}

/** "12 Dec, 3:05 pm · Grace Okafor". */
export const versionWords = ({ at, by }: PaperVersion): string => joined([dateAs(at, "d MMM, h:mm aaa"), by]);

interface Job {
  number?: number;
  name?: string;
}

export const jobWords = ({ number, name }: Job): string => joined([number, name], " ");
