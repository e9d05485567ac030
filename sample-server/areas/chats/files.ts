/*
 * Copies a chat's file to a job, or to one line of a job. Both calls first look up the chat and
 * the record, then leave the rest to keepCopy, which stores the bytes again under a new file id.
 * The job's file therefore has a life of its own: taking it off the job leaves the chat's file
 * alone.
 */
import type { chatsCalls } from "../../../src/server-calls/chats";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { keepFile, refuseUnlessMayAdd } from "../artwork-files/keeping";
import type { KeptFile } from "../artwork-files/rows";
import { entities, jobOf } from "../entities/tables";
import { chats } from "./tables";

/** Files of a chat that are kept on a job as well; the chat has its own copy. */
export const fileCalls = {
  "chats:addFileToJob": ({ conversationId, fileId, jobId }, visit) => {
    visit.get(chats, conversationId);
    keepCopy(fileId, { entityId: visit.get(entities, jobId)._id }, visit);
    return { jobId };
  },

  "chats:fileToLine": ({ conversationId, fileId, itemId }, visit) => {
    visit.get(chats, conversationId);
    // The file is kept under the job that the line belongs to, and itemId says which line it is
    // for.
    const { _id: entityId } = jobOf(visit.get(entities, itemId), visit);
    return { fileId: keepCopy(fileId, { entityId, itemId, role: "source_artwork" }, visit), itemId };
  },
} satisfies Partial<Answers<typeof chatsCalls>>;

function keepCopy(fileId: string, about: Pick<KeptFile, "entityId" | "itemId" | "role">, visit: Visit): string {
  // Comes before the uploads are touched, so a refused role leaves no copy behind.
  refuseUnlessMayAdd(about.role, visit);
  const { uploads, origin, staff } = visit;
  const content = uploads.find(fileId);
  if (!content) throw new Refusal(404, "This file isn't here any more.");
  const { name, mimeType } = content.file;
  const file = { ...about, name, mimeType, uploadedBy: `user:${staff._id}` };
  // The order matters: announcing gives the id and key that the next steps need, and the row is
  // kept only once the bytes are in and committed.
  const copy = uploads.announce(file, content.bytes.length, origin);
  uploads.putWhole(copy.key, content.bytes);
  uploads.commit(copy.fileId, copy.key);
  keepFile({ ...file, _id: copy.fileId }, visit);
  return copy.fileId;
}
