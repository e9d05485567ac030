import { deleteJson } from "./json-file.web";

/** The preview has no folders, only the names of its small files: "a/b.json" lies in "a". */
const filesIn = (folder: string) =>
  Object.keys(window.sessionStorage)
    .filter((key) => key.startsWith(`file:${folder}/`))
    .map((key) => key.slice("file:".length));

export const folderAddress = (name: string): string => name;

export function makeFolder(_name: string): void {}

export const foldersIn = (name: string): string[] => {
  const inside = filesIn(name).map((file) => file.slice(name.length + 1).split("/"));
  return [...new Set(inside.flatMap(([folder, ...rest]) => (folder && rest.length ? [folder] : [])))];
};

export const deleteFolder = (name: string): void => filesIn(name).forEach(deleteJson);
