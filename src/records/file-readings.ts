import type { Instant } from "./time";

/** What the server reads in a stored file, for those that the phone can't open by itself. */
export interface DriveReading {
  /** "doc", "sheet" or "email". */
  kind: string;
  /** The plain words. Of a sheet: its rows as lines, with commas between cells and each sheet begun by "# " and its name. */
  text?: string;
  /** Of a document: its content as HTML. Of a sheet: a list of `ReadingSheet` as JSON. */
  rich?: string;
  email?: {
    subject: string;
    /** The sender in words. */
    from: string;
    to: string[];
    cc: string[];
    sentAt?: Instant | string;
    attachments: { name: string }[];
    body?: string;
  };
}

/** One sheet of a workbook. */
export interface ReadingSheet {
  name?: string;
  /** Of each column, in characters; 0 or missing where the workbook doesn't say. */
  widths?: (number | null)[];
  rows: ReadingCell[][];
}

export interface ReadingCell {
  v?: string;
  /** The colours of its ground and of its words. */
  bg?: string;
  fg?: string;
  b?: boolean;
  /** "right", "center", or anything else for left. */
  align?: string;
}
