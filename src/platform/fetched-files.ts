import { Directory, File, Paths } from "expo-file-system";
import { download, tryToDelete } from "./download";
import type { DownloadOptions, FetchedFile } from "./download-types";

const allFiles = () => new Directory(Paths.cache, "attachments");

const A_DAY = 24 * 60 * 60 * 1_000;
let isTidied = false;

/** What earlier runs have fetched would stay until the phone runs out of room. Another app may still be reading the latest. */
function tidyOnce(): void {
  if (isTidied) return;
  isTidied = true;
  const isOld = (file: File | Directory) => file instanceof File && (file.lastModified ?? 0) < Date.now() - A_DAY;
  for (const folder of allFiles().exists ? allFiles().list() : [])
    if (folder instanceof Directory && folder.list().every(isOld)) tryToDelete(folder);
}

function fileIn(folderName: string, name: string): File {
  const folder = new Directory(allFiles(), folderName);
  folder.create({ intermediates: true, idempotent: true });
  // Android takes no file address with a "[", "|" or "^" in it, which names may well have.
  return new File(`${folder.uri}/${encodeURIComponent(name)}`);
}

/**
 * Fetches a file into a folder of its own in the cache, from where the phone may clear it at any time. Fails with
 * `DownloadRefused` when the server refuses it, and when stopped.
 */
export async function fetchFile(
  address: string,
  folderName: string,
  name: string,
  options: DownloadOptions,
): Promise<FetchedFile> {
  tidyOnce();
  const file = fileIn(folderName, name);
  try {
    await download(address, file, options);
  } catch (error) {
    tryToDelete(file.parentDirectory);
    throw error;
  }
  return { name, address: file.uri, contentAddress: file.contentUri };
}

/**
 * Keeps what the server has sent as a file of its own, in place of an earlier one of that name. Fails with words for the
 * user when the phone has no room for all of it.
 */
export function writeFetchedFile(bytes: Uint8Array, folderName: string, name: string, _type: string): FetchedFile {
  const file = fileIn(folderName, name);
  file.create({ overwrite: true });
  try {
    file.write(bytes);
  } catch {
    // Without any room it refuses. Where only a part fits, it writes that and says nothing.
  }
  if (file.size !== bytes.length) {
    file.delete();
    throw new Error("Your phone is out of room for this file. Free up some space and try again.");
  }
  return { name, address: file.uri, contentAddress: file.contentUri };
}

export const isStillThere = ({ address }: FetchedFile): boolean => new File(address).exists;

export const deleteFetchedFiles = (): void => tryToDelete(allFiles());
