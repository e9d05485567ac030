import type { StoredFile } from "@/records/files";
import { answers, query, text } from "./call";

export const driveCalls = {
  /** What a file is called, for whoever knows only its id. */
  "drive:get": query({ fileId: text }, answers<Pick<StoredFile, "name" | "mimeType">>()),
};
