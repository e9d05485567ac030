/*
 * Declares the table of stored files, filled from the sample, and decides which of them a role
 * gets.
 */
import { INSTALL_FILE_ROLES } from "../../../src/records/file-roles";
import { table } from "../../engine/table";
import type { KeptFile } from "./rows";
import { sampleStoredFiles } from "./sample";

/**
 * Without `jobFiles`, a role gets only files of a line and those with an install role.
 */
export const storedFiles = table<KeptFile>("stored-file", sampleStoredFiles, (file, { role }) =>
  role.jobFiles || file.itemId || (file.role && INSTALL_FILE_ROLES.includes(file.role)) ? file : undefined,
);
