import { Refusal } from "../../engine/refusal";
import type { Writer } from "../../engine/store";
import { links } from "../entities/tables";
import { threads } from "../inbox/tables";
import type { StoredRequest } from "./rows";
import { requests } from "./tables";

/** Closes a request as the job that was made of it, and puts its e-mails and whoever wrote them on the job. */
export function becomeJob({ add, get, list, patch }: Writer, requestId: string, jobId: string): void {
  const { status, contactId, threadIds = [] }: StoredRequest = get(requests, requestId);
  if (status === "converted") throw new Refusal(409, "Somebody has made this a job already.");
  patch(requests, requestId, {
    status: "converted",
    entityId: jobId,
    sameJob: undefined,
    settled: undefined,
    dismissedReason: undefined,
  });
  fileThreads({ list, patch }, threadIds, jobId);
  if (contactId) add(links, { kind: "belongs_to", fromId: contactId, toId: jobId });
}

export function fileThreads({ list, patch }: Pick<Writer, "list" | "patch">, threadIds: string[], jobId: string): void {
  for (const { _id, filedOn } of list(threads))
    if (threadIds.includes(_id) && !filedOn.includes(jobId)) patch(threads, _id, { filedOn: [...filedOn, jobId] });
}
