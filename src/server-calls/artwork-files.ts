import type { StoredFile } from "@/records/files";
import { answers, query, text } from "./call";

export const artworkFilesCalls = {
  /** The files kept on a record and on its lines. */
  "artworkFiles:forEntity": query({ entityId: text }, answers<{ files: StoredFile[] }>()),
};
