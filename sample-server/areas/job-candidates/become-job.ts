/*
 * Ties a request to the job that has been made of it, within a change that the caller has begun.
 * The request is closed first and its threads are filed, then the job gets its customer, date and
 * day of asking, and at last the contact is linked to both. The job has to be in the store
 * already, since it is read and patched here.
 */
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { entities, links } from "../entities/tables";
import { fileOnJob } from "../inbox/filing";
import { writerOf } from "../inbox/for-new-job";
import { threads } from "../inbox/tables";
import { instantOf } from "../job-dates/dates-of-jobs";
import { neededFor, senderOf } from "./as-sent";
import type { StoredRequest } from "./rows";
import { requests } from "./tables";

/** Closes a request as the job that was made of it, and puts its e-mails, their files and whoever wrote them on the job. */
export function becomeJob(records: Writer, visit: Visit, requestId: string, jobId: string): void {
  const { add, get, newId, patch } = records;
  const stored = get(requests, requestId);
  // The sender is looked up before anything is written, so a person who has become known since is
  // used again instead of added twice.
  const request = { ...stored, ...senderOf(stored, visit) };
  const { status, companyName, threadIds = [], updatedAt, neededBy, priorityReasons } = request;
  // Refusing here keeps one request from becoming two jobs.
  if (status === "converted") throw new Refusal(409, "Somebody has made this a job already.");
  patch(requests, requestId, {
    status: "converted",
    entityId: jobId,
    sameJob: undefined,
    settled: undefined,
    dismissedReason: undefined,
  });
  for (const id of threadIds) fileOnJob(records, visit, id, jobId);

  const { changedAt, parentId, attributes } = get(entities, jobId);
  const newCompany = (name: string) =>
    add(entities, { _id: newId("company"), kind: "company", name, tags: ["customer"], changedAt })._id;
  // The job's own customer goes first, then the request's company. A new company is added just
  // when both are missing and the request has a name for it.
  const companyId = parentId ?? request.companyId ?? (companyName && newCompany(companyName));
  patch(entities, jobId, {
    ...(companyId && { parentId: companyId }),
    ...(neededBy && { attributes: { ...attributes, [neededFor(request)]: instantOf(neededBy) } }),
    ...(updatedAt && { askedAt: updatedAt, chased: priorityReasons?.includes("Following up") }),
  });
  const contactId = request.contactId ?? addSender(records, visit, request);
  patch(requests, requestId, { companyId, contactId });
  if (!contactId) return;
  add(links, { kind: "belongs_to", fromId: contactId, toId: jobId });
  // Just for a contact added here: one who was known before keeps the links that they have.
  if (companyId && !request.contactId) add(links, { kind: "works_at", fromId: contactId, toId: companyId });
}

/** Whoever asked for something becomes one of the contacts with it, under the address that they wrote from. */
export function addSender(
  { add, list, newId }: Writer,
  visit: Visit,
  { contactName: name, threadIds = [] }: StoredRequest,
): string | undefined {
  // Without a name there is nobody to add, and becomeJob then stops before the links.
  if (!name) return undefined;
  const thread = list(threads).find(({ _id }) => threadIds.includes(_id));
  const email = thread && writerOf(thread, visit).address.email;
  return add(entities, { _id: newId("person"), kind: "person", name, email, changedAt: visit.now })._id;
}
