import { INSTALL_FILE_ROLES } from "../../../src/records/file-roles";
import type { StoredFile } from "../../../src/records/files";
import { table } from "../../engine/table";
import { sampleStoredFiles } from "./sample";

/** A file that the business keeps itself, with the record that it is kept on. */
export interface KeptFile extends StoredFile {
  /** A file of a line names the line's job here and the line as `itemId`. */
  entityId: string;
}

export const storedFiles = table<KeptFile>("stored-file", sampleStoredFiles, (file, { role }) =>
  role.jobFiles || file.itemId || (file.role && INSTALL_FILE_ROLES.includes(file.role)) ? file : undefined,
);
