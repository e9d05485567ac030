import { showAlert } from "@/platform/alert";
import { fileSize } from "../words";

const MIB = 1024 ** 2;
const GIB = 1024 ** 3;

/** A larger file is refused before anything is sent. */
const MAX_FILE_BYTES = 10 * GIB;
const MAX_FILE_WORDS = "10 GB";

/** A larger one goes up, with a word about the wait. */
const WARN_FILE_BYTES = 300 * MIB;

/** Throws for a file that is too large. A size that isn't known passes. */
export function checkSize(bytes = 0): void {
  if (bytes > MAX_FILE_BYTES)
    throw new Error(
      `That file is ${fileSize(bytes)}, over the ${MAX_FILE_WORDS} a single file can be. Send it as a Dropbox, Google Drive or OneDrive link instead.`,
    );
  if (bytes > WARN_FILE_BYTES)
    showAlert(
      "A big file",
      `This file is ${fileSize(bytes)}. It will upload, but it may take a while and its preview is made separately.`,
    );
}
