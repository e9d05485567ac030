import type { FetchedFile } from "./download-types";
import { viewInItsApp } from "./view-intent";

/** Many a mail program calls every file this. Without a type Android goes by the name. */
const ANY_TYPE = "application/octet-stream";

/** Only this app's own update may reach the phone's installer, never a package that somebody has sent. */
const isPackage = ({ name }: FetchedFile, mimeType = "") => /\.apk$/i.test(name) || /package-archive/i.test(mimeType);

/** Shows a fetched file in the phone's own app for it; fails when the phone has none. */
export async function previewFile(file: FetchedFile, mimeType?: string): Promise<void> {
  if (isPackage(file, mimeType)) throw new Error("The phone would install this file.");
  await viewInItsApp(file.contentAddress, mimeType === ANY_TYPE ? undefined : mimeType);
}
