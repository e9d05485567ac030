import { FILE_ROLES } from "@/records/file-roles";
import type { LineFiles, StoredFile } from "@/records/files";
import type { PhotoCapture, UploadIntent } from "@/records/uploads";
import { answers, mutation, nullable, number, oneOf, optional, query, record, text } from "./call";

export const artworkFilesCalls = {
  /** The files kept on a record and on its lines. */
  "artworkFiles:forEntity": query({ entityId: text }, answers<{ files: StoredFile[] }>()),
  /** The artwork of a job's lines and of their parts. */
  "artworkFiles:forProject": query({ projectId: text }, answers<{ items: LineFiles[] }>()),
  /** Announces a file for a record or for a line, and tells where its bytes go. */
  "artworkFiles:uploadIntent": mutation(
    {
      role: oneOf(...FILE_ROLES),
      entityId: optional(text),
      itemId: optional(text),
      name: text,
      mimeType: text,
      size: number,
    },
    answers<UploadIntent>(),
  ),
  /** Keeps an announced file whose bytes have arrived. */
  "artworkFiles:commit": mutation({
    fileId: text,
    key: text,
    name: text,
    mimeType: text,
    capture: optional(record<PhotoCapture>()),
  }),
  /** Takes a file off for everyone. */
  "artworkFiles:remove": mutation({ fileId: text }),
  /** The lines of a job that a photo can show. */
  "artworkFiles:photoLineChoices": query({ jobId: text }, answers<{ _id: string; name: string }[]>()),
  /** Says which line a photo shows; null for none. */
  "artworkFiles:setPhotoLine": mutation({ fileId: text, itemId: nullable(text) }),
};
