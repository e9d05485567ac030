import type { StoredFile } from "../../../src/records/files";
import type { PrintFile } from "../../../src/records/floor";

/** A file that the business keeps itself, with the record that it is kept on. */
export interface KeptFile extends StoredFile {
  /** A file of a line names the line's job here and the line as `itemId`. */
  entityId: string;
  /** How many pages a sample drawing has; one, unless it says otherwise. */
  pages?: number;
  /** Of a print file: what the floor is told of it. */
  printed?: Pick<PrintFile, "side" | "approved" | "pages">;
}
