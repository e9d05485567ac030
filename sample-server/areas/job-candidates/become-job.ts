import { Refusal } from "../../engine/refusal";
import type { Writer } from "../../engine/store";
import { entities, links } from "../entities/tables";
import { threads } from "../inbox/tables";
import { requests } from "./tables";

/** Closes a request as the job that was made of it, and puts its e-mails and whoever wrote them on the job. */
export function becomeJob(records: Writer, requestId: string, jobId: string): void {
  const { add, get, list, newId, patch } = records;
  const request = get(requests, requestId);
  const { status, companyName, contactName, threadIds = [] } = request;
  if (status === "converted") throw new Refusal(409, "Somebody has made this a job already.");
  patch(requests, requestId, {
    status: "converted",
    entityId: jobId,
    sameJob: undefined,
    settled: undefined,
    dismissedReason: undefined,
  });
  fileThreads({ list, patch }, threadIds, jobId);

  const { changedAt, parentId } = get(entities, jobId);
  /** Whoever asked for a job becomes one of the contacts with it. */
  const newContact = (kind: "company" | "person", name: string) =>
    add(entities, { _id: newId(kind), kind, name, changedAt })._id;
  const companyId = parentId ?? request.companyId ?? (companyName && newContact("company", companyName));
  if (companyId) patch(entities, jobId, { parentId: companyId });
  const contactId = request.contactId ?? (contactName && newContact("person", contactName));
  if (!contactId) return;
  add(links, { kind: "belongs_to", fromId: contactId, toId: jobId });
  if (companyId && !request.contactId) add(links, { kind: "works_at", fromId: contactId, toId: companyId });
}

export function fileThreads({ list, patch }: Pick<Writer, "list" | "patch">, threadIds: string[], jobId: string): void {
  for (const { _id, filedOn } of list(threads))
    if (threadIds.includes(_id) && !filedOn.includes(jobId)) patch(threads, _id, { filedOn: [...filedOn, jobId] });
}
