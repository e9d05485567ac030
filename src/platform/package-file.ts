import { Directory, File, Paths } from "expo-file-system";
import { download, tryToDelete } from "./download";
import type { DownloadOptions } from "./download-types";

const folder = () => new Directory(Paths.cache, "zovri-update");
const packageFile = (build: number) => new File(folder(), `zovri-${build}.apk`);

/** The phone's free space in bytes; 0 when it doesn't tell. */
export const freeSpace = (): number => Paths.availableDiskSpace;

/** The package of this build that lies in the cache, if any. */
export function keptPackage(build: number): { bytes: number; contentAddress: string } | undefined {
  const file = packageFile(build);
  return file.exists ? { bytes: file.size, contentAddress: file.contentUri } : undefined;
}

export const deletePackages = (): void => tryToDelete(folder());

/** Downloads a package in place of every earlier one. Fails for a reply that isn't a success, and when stopped. */
export async function downloadPackage(address: string, build: number, options: DownloadOptions): Promise<void> {
  deletePackages();
  folder().create({ intermediates: true, idempotent: true });
  await download(address, packageFile(build), options);
}
