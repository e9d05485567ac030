import { Directory, File, Paths } from "expo-file-system";

const folder = () => new Directory(Paths.cache, "zovri-update");
const packageFile = (build: number) => new File(folder(), `zovri-${build}.apk`);

/** The phone's free space in bytes; 0 when it doesn't tell. */
export const freeSpace = (): number => Paths.availableDiskSpace;

/** The package of this build that lies in the cache, if any. */
export function keptPackage(build: number): { bytes: number; contentAddress: string } | undefined {
  const file = packageFile(build);
  return file.exists ? { bytes: file.size, contentAddress: file.contentUri } : undefined;
}

/** Never fails: what can't be deleted is written over by the next download. */
export function deletePackages(): void {
  try {
    folder().delete();
  } catch {
    // Most often there is none.
  }
}

/** Downloads a package in place of every earlier one. Fails for a reply that isn't a success, and when stopped. */
export async function downloadPackage(
  address: string,
  build: number,
  { onProgress, signal }: { onProgress: (bytes: number, total: number) => void; signal: AbortSignal },
): Promise<void> {
  deletePackages();
  folder().create({ intermediates: true, idempotent: true });
  const download = File.createDownloadTask(address, packageFile(build), {
    signal,
    onProgress: ({ bytesWritten, totalBytes }) => onProgress(bytesWritten, totalBytes),
  }).downloadAsync();
  // The platform's own promise may never end after a stop in the middle of a write.
  const stopped = new Promise<never>((_, reject) => {
    signal.addEventListener("abort", () => reject(new Error("The download was stopped.")));
  });
  await Promise.race([download, stopped]);
}
