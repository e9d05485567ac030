/*
 * Turns one MIME type or several into the single comma-separated list that a browser's file choice
 * takes.
 */
import { askForFiles } from "./browser-files.web";
import type { Picked } from "./picked-file";

export const canPickDocuments = true;

export const chooseDocuments = async (types: string | string[], many: boolean): Promise<Picked> => ({
  files: await askForFiles({ accept: types === "*/*" ? "" : [types].flat().join(","), multiple: many }),
});
