import { Directory, File, Paths } from "expo-file-system";
import { deleteFolder, download } from "./download";
import type { DownloadOptions, FetchedFile } from "./download-types";

const allFiles = () => new Directory(Paths.cache, "attachments");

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
  const folder = new Directory(allFiles(), folderName);
  folder.create({ intermediates: true, idempotent: true });
  // Android takes no file address with a "[", "|" or "^" in it, which names may well have.
  const file = new File(`${folder.uri}/${encodeURIComponent(name)}`);
  try {
    await download(address, file, options);
  } catch (error) {
    deleteFolder(folder);
    throw error;
  }
  return { name, address: file.uri, contentAddress: file.contentUri };
}

export const isStillThere = ({ address }: FetchedFile): boolean => new File(address).exists;

export const deleteFetchedFiles = (): void => deleteFolder(allFiles());
