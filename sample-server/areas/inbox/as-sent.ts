/*
 * Turns stored conversations into what the client is sent: a short row for a list, and a detail
 * for the one that is opened. Both start from asThread, which names the fields it passes on one by
 * one, so a new stored field isn't sent until somebody adds it. Both also ask filedRecord for the
 * one record to show, and look records up through the visit of whoever is asking.
 */
import type { Entity } from "../../../src/records/entities";
import type { MailAddress, MailThread, ThreadDetail, ThreadPerson, ThreadRow } from "../../../src/records/mail";
import type { Visit } from "../../engine/store";
import { asSent } from "../entities/as-sent";
import { entities } from "../entities/tables";
import { staff } from "../orgs/staff";
import type { StoredThread } from "./rows";

const emailOf = (address: string | MailAddress) => (typeof address === "string" ? address : address.email);

const inboundOf = ({ messages }: StoredThread) => messages.filter(({ direction }) => direction === "inbound");

/**
 * Addresses without an e-mail drop out, and the Set keeps the first place of a repeated one: an
 * inbound message from A to B and an outbound one from B to A give A, B.
 */
function asThread({ messages, ...thread }: StoredThread): MailThread {
  const { _id, subject, summary, urgent, urgency, snoozedUntil, lastMessageAt } = thread;
  // The first one is answered, so where only we have written, that isn't ourselves.
  const addresses = messages.flatMap(({ direction, from, to = [], cc = [] }) =>
    (direction === "outbound" ? [...to, ...cc, from] : [from, ...to, ...cc]).flatMap((one) => emailOf(one) ?? []),
  );
  return {
    _id,
    subject,
    summary,
    urgent,
    urgency,
    snoozedUntil,
    lastMessageAt,
    state: thread.isDeleted ? "deleted" : thread.state,
    participantEmails: [...new Set(addresses)],
    lastInboundAt: inboundOf({ messages, ...thread }).at(-1)?.sentAt,
  };
}

/** A job before a company, and a company before the people who wrote. */
function filedRecord({ filedOn }: StoredThread, visit: Visit): Entity | undefined {
  const records = filedOn.flatMap((id) => visit.see(entities, id) ?? []);
  // Goes through the kinds by rank, so the order of filedOn decides only between records of one
  // kind: a company filed before a project still gives the project.
  const [record] = ["project", "company", "person"].flatMap((kind) => records.filter((one) => one.kind === kind));
  return record && asSent(record, visit);
}

export function asRow(thread: StoredThread, visit: Visit): ThreadRow {
  // For a thread on a project this isn't a company, so the row's company falls back to the name of
  // whoever wrote in last.
  const record = filedRecord(thread, visit);
  const senders = inboundOf(thread).flatMap(({ from }) => from.email ?? []);
  return {
    ...asThread(thread),
    unread: thread.unread ?? false,
    isBulk: thread.isBulk,
    awaitingOurReply: thread.state === "waiting_on_us",
    company: record?.kind === "company" ? record.name : inboundOf(thread).at(-1)?.from.name,
    fromEmails: [...new Set(senders)],
    entity: record && { kind: record.kind, name: record.name },
    messageCount: thread.messages.length,
  };
}

export function asDetail(thread: StoredThread, visit: Visit): ThreadDetail {
  const sent = asThread(thread);
  const owner = visit.see(staff, thread.mailbox);
  return {
    thread: sent,
    messages: thread.messages,
    entity: filedRecord(thread, visit),
    people: peopleAt(sent.participantEmails, visit),
    notSorted: thread.notSorted,
    replyFrom: owner && { own: owner._id === visit.staff._id, email: owner.email, ownerName: owner.name },
  };
}

function peopleAt(emails: string[], { list }: Visit): ThreadPerson[] {
  // Capitals must not hide a contact, so both sides are compared in lower case.
  const wanted = new Set(emails.map((email) => email.toLowerCase()));
  const team = new Set(list(staff).map(({ email }) => email));
  return list(entities, { kind: "person" })
    .filter(({ email }) => email && wanted.has(email.toLowerCase()))
    .map(({ _id, name, email = "" }) => ({ _id, name, email, isInternal: team.has(email) }));
}
