import { type Directory, type DownloadProgress, File } from "expo-file-system";
import { DownloadRefused } from "./download-refused";
import type { DownloadOptions } from "./download-types";
import { awakeDuring } from "./keep-awake";

/** Downloads into a file, in place of what it held. Fails with `DownloadRefused` when refused, and when stopped. */
export async function download(address: string, file: File, options: DownloadOptions): Promise<void> {
  const { headers, onProgress, signal } = options;
  const arrival = File.createDownloadTask(address, file, {
    headers,
    signal,
    onProgress: ({ bytesWritten, totalBytes }: DownloadProgress) => onProgress(bytesWritten, totalBytes),
  })
    .downloadAsync()
    .catch(withStatus);
  // The platform's own promise may never end after a stop in the middle of a write.
  const stopped = new Promise<never>((_, reject) => {
    signal.addEventListener("abort", () => reject(new Error("The download was stopped.")));
  });
  await awakeDuring(Promise.race([arrival, stopped]));
}

/** The phone names the status of a refusal only in its words: "Unable to download a file: HTTP 404". */
function withStatus(error: unknown): never {
  const [, status] = /\bHTTP (\d{3})\b/.exec(String(error)) ?? [];
  throw status ? new DownloadRefused(Number(status)) : error;
}

/** Never fails: what can't be deleted is written over by the next download. */
export function tryToDelete(folder: Directory): void {
  try {
    folder.delete();
  } catch {
    // Most often there is none.
  }
}
