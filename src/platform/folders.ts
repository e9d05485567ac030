import { Directory, Paths } from "expo-file-system";

/** Folders in the app's documents folder, beside the small files of `json-file`; "a/b" lies in "a". */
const folderOf = (name: string) => new Directory(Paths.document, name);

export const folderAddress = (name: string): string => folderOf(name).uri;

export const makeFolder = (name: string): void => folderOf(name).create({ intermediates: true, idempotent: true });

/** The names of the folders right inside one; none when it isn't there. */
export function foldersIn(name: string): string[] {
  const folder = folderOf(name);
  const inside = folder.exists ? folder.list() : [];
  return inside.filter((entry) => entry instanceof Directory).map((entry) => entry.name);
}

/** Deletes a folder with all that is in it, if there is one. */
export function deleteFolder(name: string): void {
  const folder = folderOf(name);
  if (folder.exists) folder.delete();
}
