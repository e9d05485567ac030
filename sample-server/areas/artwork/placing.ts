import type { Visit, Writer } from "../../engine/store";
import { landArtwork } from "../artwork-files/landing";
import { storedFiles } from "../artwork-files/tables";
import { filedFiles } from "../files/tables";
import type { StoredLine } from "../lines/job-lines";
import type { Incoming } from "./rows";
import { earlierOn } from "./suggestions";
import { incoming } from "./tables";

/** Puts a file on a line under an id of its own. What came in stays, and so does an earlier version. */
export function placeOnLine({ _id, jobId, name }: Incoming, line: StoredLine, records: Writer, visit: Visit) {
  const earlier = earlierOn(line._id, name, records);
  const file = records.add(storedFiles, {
    entityId: jobId,
    itemId: line._id,
    name,
    role: "source_artwork",
    hasBytes: true,
    createdAt: visit.now,
    uploadedBy: `user:${visit.staff._id}`,
    version: earlier && (earlier.version ?? 1) + 1,
  });
  records.patch(incoming, _id, { placedAs: file._id });
  landArtwork(line._id, visit, records);
  return { name, newVersion: Boolean(earlier), fileId: file._id };
}

/** Opens a zip, or downloads what is behind a link. Each file is then offered by itself; answers how many. */
export function bringIn(source: Incoming, records: Writer, { now, staff }: Visit): number {
  const { _id, jobId, threadId, name, holds, from, receivedAt } = source;
  const folder = name.replace(/\.zip$/i, "");
  const files = holds ?? [name];
  for (const file of files) {
    const { _id: fileId } = records.add(filedFiles, { name: file, filedOn: jobId, threadId, _creationTime: now });
    const path = holds && `${folder}/${file}`;
    records.add(incoming, { jobId, threadId, kind: "file", name: file, path, fileId, from, receivedAt });
  }
  records.patch(incoming, _id, { isDone: true, doneBy: staff._id });
  return files.length;
}
