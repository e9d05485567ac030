import type { AsItCame } from "./as-it-came";

/** Something that a job was read out of: an e-mail, a file, what somebody pasted in. */
export type CitePlace = AsItCame<{
  /** "email", "file", "sheet", "link", "pasted", or "folder" when only its files' names were read. */
  kind: string;
  /** Of an e-mail its sender, by name or address. */
  name: string;
  /** Begins with its day. */
  when?: string;
  url?: string;
  /** The e-mail that a file came by: "attached" to it, or fetched from a link in it. */
  via?: { how: string; from?: string; when?: string };
}>;

/** Where a proposed line was found, in the words that stand there. */
export type LineCite = AsItCame<{
  /** The place's position among those of the proposal. */
  in: number;
  /** A sentence, or a row of a table with " | " between its cells. */
  said?: string;
  /** Where inside the place, such as a sheet of a workbook. */
  at?: string;
  /** The headings of the table, written like the row. */
  head?: string;
}>;
