import type { StoredFile } from "@/records/files";
import { answers, mutation, nullable, query, text } from "./call";

export const artworkFilesCalls = {
  /** The files kept on a record and on its lines. */
  "artworkFiles:forEntity": query({ entityId: text }, answers<{ files: StoredFile[] }>()),
  /** Takes a file off for everyone. */
  "artworkFiles:remove": mutation({ fileId: text }),
  /** The lines of a job that a photo can show. */
  "artworkFiles:photoLineChoices": query({ jobId: text }, answers<{ _id: string; name: string }[]>()),
  /** Says which line a photo shows; null for none. */
  "artworkFiles:setPhotoLine": mutation({ fileId: text, itemId: nullable(text) }),
};
