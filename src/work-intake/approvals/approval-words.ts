/*
 * Turns an approval, and its thread once loaded, into the strings and flags that the card shows.
 * `draftOf` reads the loosely filled payload in one place, and `whatHappens` and `yesWords` work
 * from its result, so the question and the button agree on what kind of draft it is. Nothing is
 * stored: calling `draftOf` again with a newer thread gives newer names and a new verdict on
 * whether somebody has answered.
 */
import type { Approval, ApprovalPayload } from "@/records/approvals";
import { approvalKind } from "@/records/approvals";
import type { MailAddress, MailMessage, ThreadDetail } from "@/records/mail";
import { byEmail, nameFor } from "@/records/mail-text";
import { clock, dateAs, toDate } from "@/screen-kit/words";
import { capitalised } from "@/words/capitalised";
import { joined } from "@/words/joined";

/**
 * The whole id must fit: "fifteen-letters" has 15 characters and fails, "sixteen-letters-" has 16
 * and passes. A draft whose id fails counts as having no thread, so none is fetched for it.
 */
const THREAD_ID = /^[\w-]{16,}$/;

/** The conversation that a draft answers. */
export const threadOf = ({ payload }: Approval): string | undefined =>
  typeof payload?.threadId === "string" && THREAD_ID.test(payload.threadId) ? payload.threadId : undefined;

/**
 * The payload's declared types may not hold at run time. Anything but an array, a single string
 * included, becomes an empty list, so the mapping and filtering further down can't throw.
 */
const listOf = <Entry>(list: Entry[] | undefined): Entry[] => (Array.isArray(list) ? list : []);

const sameAddress = (one?: string, other?: string) => !!one && one.toLowerCase() === other?.toLowerCase();

/** A draft with its conversation, once that is there: all that the card and its question say. */
export function draftOf(approval: Approval, thread?: ThreadDetail | null) {
  const { kind, summary, _creationTime } = approval;
  const payload: ApprovalPayload = approval.payload ?? {};
  const people = byEmail(thread?.people ?? []);
  const known = [...listOf(payload.people?.to), ...listOf(payload.people?.cc)];
  const { group, label } = approvalKind(kind);
  const isPaperwork = group === "paperwork";

  /** Names on the draft itself come first where it carries a document. */
  const nameOf = (address: string) =>
    (isPaperwork && known.find(({ email, name }) => name && sameAddress(email, address))?.name) ||
    nameFor(address, people);
  const names = (addresses: string[]) => joined(addresses.map(nameOf), ", ");

  const to = listOf(payload.to);
  const cc = listOf(payload.cc);
  const copies = listOf(payload.copies);
  const subject = payload.subject?.trim() ?? "";
  // Undefined without a recipient, and the heading then falls back to the summary. Otherwise the
  // thread's name for the address wins over one made from its spelling.
  const first = to[0] && (people.get(to[0].toLowerCase())?.name || nameInAddress(to[0]));
  // An external id is enough for "Reply to", even where no thread can be opened.
  const opens = threadOf(approval) || payload.replyToExternalId ? "Reply to" : "Email";
  return {
    payload,
    group,
    label,
    isPaperwork,
    isEmail: isPaperwork || group === "email",
    heading: group === "email" && first ? joined([`${opens} ${first}`, subject]) : summary,
    /** Only then is there something to change. */
    body: typeof payload.body === "string" ? payload.body : undefined,
    subject,
    numbers: to.join(", "),
    to: names(to),
    cc: names(cc),
    ccBesideCopies: names(cc.filter((address) => !copies.some(({ email }) => sameAddress(email, address)))),
    copied: joined(
      copies.map(({ name, email }: MailAddress) => name || email),
      ", ",
    ),
    invited: names(listOf(payload.attendees)),
    answered: thread ? answeredIn(thread.messages, payload) : undefined,
    /** A draft may wait for hours, and somebody may have answered by hand since. */
    isOvertaken:
      group === "email" &&
      !!thread?.messages.some(({ direction, sentAt }) => direction === "outbound" && sentAt > _creationTime),
  };
}

export type Draft = ReturnType<typeof draftOf>;

/** "dan.kowalski@…" is Dan Kowalski. */
function nameInAddress(address: string): string {
  const [before = "", after] = address.split("@", 2);
  if (after === undefined) return address;
  const pieces = before.split(/[._+-]+/).filter(Boolean);
  return pieces.map(capitalised).join(" ") || address;
}

/**
 * The most exact match comes first: the message's own id, then its external id, then the last
 * inbound message in the list. Testing `externalId` for being there keeps a message without one
 * from matching a payload without one.
 */
const answeredIn = (messages: MailMessage[], { replyToMessageId, replyToExternalId }: ApprovalPayload) =>
  messages.find(({ _id }) => _id === replyToMessageId) ??
  messages.find(({ externalId }) => externalId && externalId === replyToExternalId) ??
  messages.findLast(({ direction }) => direction === "inbound");

/** "Thu 24 Dec, 9:00 am – 10:30 am". */
export function eventTime({ startIso = "", endIso }: ApprovalPayload): string {
  // A start that can't be read is shown as written, so "after lunch" stays "after lunch" and a
  // missing one gives an empty string. An unreadable end is just left off.
  const start = toDate(startIso);
  if (!start) return startIso;
  const end = toDate(endIso);
  const from = `${dateAs(start, "EEE d MMM")}, ${clock(start)}`;
  if (!end) return from;
  // An end on the same day adds only its clock time. From 9:00 pm to 2:00 am crosses midnight, so
  // both dates are written out.
  return end.toDateString() === start.toDateString()
    ? `${from} – ${clock(end)}`
    : `${from} to ${dateAs(end, "EEE d MMM")}, ${clock(end)}`;
}

/** What saying yes sets off, for the question before it. */
export function whatHappens(draft: Draft, kind: string): string {
  const { payload, group, isPaperwork, to, cc, numbers, invited, isOvertaken } = draft;
  const { from, attachment = "the PDF", then } = payload;
  // The second comma closes the insertion: "It goes to Ann, copied to Bo, now". Without copies the
  // empty `cc` adds nothing, which leaves "It goes to Ann now".
  const toWhom = `It goes to ${to || "nobody yet"}${cc && `, copied to ${cc},`} now`;
  if (isPaperwork) return joined([`${toWhom}${from ? `, from ${from}` : ""}, with ${attachment} attached.`, then], " ");
  // False when nobody has answered since, and `joined` then leaves the sentence out.
  const overtaken = isOvertaken && "That email has been answered since this was drafted.";
  if (group === "email") return joined([`${toWhom}, from your email.`, overtaken], " ");
  if (group === "text") return `This text goes to ${numbers} now.`;
  if (group === "event") return invited ? `The invite goes to ${invited} now.` : "It goes in your calendar now.";
  return kind === "delete_calendar_event" ? "The event comes off the calendar." : "Zovri does this now.";
}

/** The words on the button that says yes. */
export function yesWords({ group, isEmail, invited }: Draft, isChanged: boolean): string {
  // `isEmail` covers paperwork as well. Changed words matter only for emails and texts; an event's
  // label depends on whether anybody is invited.
  if (isEmail || group === "text") return isChanged ? "Send my version" : "Approve and send";
  if (group === "event") return invited ? "Send the invite" : "Add to the calendar";
  return "Approve";
}
