import type { Visit, Writer } from "../../engine/store";
import { incoming } from "../artwork/tables";
import { entities } from "../entities/tables";
import { filedFiles } from "../files/tables";
import { filesOf, writerOf } from "./for-new-job";
import type { StoredThread } from "./rows";
import { threads } from "./tables";

/** Files an e-mail on a job. What it attaches and links to comes with it. */
export function fileOnJob(records: Writer, visit: Visit, threadId: string, jobId: string): void {
  const thread = records.get(threads, threadId);
  if (thread.filedOn.includes(jobId)) return;
  records.patch(threads, threadId, { filedOn: [jobId, ...thread.filedOn], takenOffBy: undefined });
  bringFiles(records, visit, thread, jobId);
}

/** Takes an e-mail off a job, with the files that it has brought. What was made of them there stays. */
export function takeOffJob(records: Writer, { staff }: Visit, threadId: string, jobId: string): void {
  const { get, list, patch, remove } = records;
  const { filedOn } = get(threads, threadId);
  patch(threads, threadId, { filedOn: filedOn.filter((id) => id !== jobId), takenOffBy: staff._id });
  for (const { _id } of list(filedFiles, { threadId, filedOn: jobId })) remove(filedFiles, _id);
  for (const { _id } of list(incoming, { threadId, jobId })) remove(incoming, _id);
}

/** Takes an e-mail off the jobs that it was on. */
export function moveToJob(records: Writer, visit: Visit, threadId: string, jobId: string): void {
  const { filedOn } = records.get(threads, threadId);
  for (const id of filedOn) {
    const [record] = records.list(entities, { _id: id });
    // A deleted job may be brought back, and the e-mail has moved by then.
    if (id !== jobId && (!record || record.kind === "project")) takeOffJob(records, visit, threadId, id);
  }
  fileOnJob(records, visit, threadId, jobId);
}

/** They go in the job's files, and are offered for its lines; a link is still to be downloaded. */
function bringFiles(records: Writer, visit: Visit, thread: StoredThread, jobId: string): void {
  const { _id: threadId, subject, lastMessageAt: receivedAt } = thread;
  const from = { ...writerOf(thread, visit).address, subject };
  for (const { kind, name, url, service, goes } of filesOf(thread, visit)) {
    const came = { jobId, threadId, kind, name, from, receivedAt };
    if (kind === "link" && service) records.add(incoming, { ...came, url, service });
    if (kind === "link" || goes === "email") continue;
    const { _id: fileId } = records.add(filedFiles, { name, filedOn: jobId, threadId, _creationTime: visit.now });
    if (goes !== "production") records.add(incoming, { ...came, fileId });
  }
}
