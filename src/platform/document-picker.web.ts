import { askForFiles } from "./browser-files.web";
import type { PickedFile } from "./picked-file";

export const canPickDocuments = true;

export const chooseDocuments = (types: string | string[], many: boolean): Promise<PickedFile[]> =>
  askForFiles({ accept: types === "*/*" ? "" : [types].flat().join(","), multiple: many });
