import type { FetchedFile } from "./download-types";
import { viewInItsApp } from "./view-intent";

/** Many a mail program calls every file this. Without a type Android goes by the name. */
const ANY_TYPE = "application/octet-stream";

/** Shows a fetched file in the phone's own app for it; fails when the phone has none. */
export const previewFile = (file: FetchedFile, mimeType?: string): Promise<void> =>
  viewInItsApp(file.contentAddress, mimeType === ANY_TYPE ? undefined : mimeType);
