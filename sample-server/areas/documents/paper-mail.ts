import type { MailAttachment, MailMessage } from "../../../src/records/mail";
import type {
  EmailPreview,
  MailRecipient,
  MailSender,
  PreparedRecipients,
  ReplyChoice,
  TheirAddresses,
} from "../../../src/records/paper-mail";
import { joined } from "../../../src/words/joined";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { approvals } from "../agent/tables";
import { connections } from "../connections/tables";
import type { StoredEntity } from "../entities/rows";
import { domainOf, OURS, outsiders } from "../inbox/mail-with";
import { seenThreads } from "../inbox/mailboxes";
import type { StoredThread } from "../inbox/rows";
import { TEAM_ADDRESS } from "../inbox/small-talk";
import { threads } from "../inbox/tables";
import { peopleOf } from "./addressees";

const TEAM: MailSender = { key: "zovri", state: "ready", address: TEAM_ADDRESS };
const COPIES: MailRecipient[] = [{ email: `sofia@${OURS}`, name: "Sofia Marino", known: true }];

/** What somebody can send from: the business's own address, and the mailbox that they have connected. */
export function sendersOf({ list, staff }: Visit): MailSender[] {
  const [own] = list(connections, { userId: staff._id, status: "active" });
  return own ? [TEAM, { key: "outlook", state: "ready", address: own.accountEmail, drafts: true }] : [TEAM];
}

const theirMails = (thread: StoredThread) => thread.messages.filter(({ direction }) => direction === "inbound");

/** The conversations that are filed on a job or on its customer, as far as this person may read them. */
const threadsOf = (recordIds: (string | undefined)[], visit: Visit) =>
  seenThreads(visit).filter(({ filedOn, isDeleted }) => !isDeleted && filedOn.some((id) => recordIds.includes(id)));

/** The customer's e-mails about a job that a paper's can answer, the latest first. */
export const replyChoices = (jobId: string, visit: Visit): ReplyChoice[] =>
  threadsOf([jobId], visit)
    .flatMap((thread) => theirMails(thread).slice(-1))
    .sort((one, other) => other.sentAt - one.sentAt)
    .map(({ _id, from, sentAt, subject, snippet }) => ({ messageId: _id, from, at: sentAt, subject, snippet }));

function theirAddresses(company: StoredEntity | undefined, people: MailRecipient[]): TheirAddresses | undefined {
  if (!company) return undefined;
  const addresses = [company.email ?? "", ...people.map(({ email }) => email)]
    .filter(Boolean)
    .map((email) => email.toLowerCase());
  // Where none is known, nobody's is a stranger's.
  if (!addresses.length) return undefined;
  return { name: company.name, addresses, domains: [...new Set(addresses.map(domainOf))] };
}

/** Who a paper goes to: everybody on the customer's e-mail that it answers, else the people on the record. */
export function recipientsFor(
  record: StoredEntity,
  company: StoredEntity | undefined,
  visit: Visit,
  messageId?: string,
): PreparedRecipients & { greet?: string } {
  const reachableAt = (place: StoredEntity) =>
    peopleOf(place, visit).flatMap(({ email, name }): MailRecipient[] => (email ? [{ email, name, known: true }] : []));
  const people = reachableAt(record);
  const more = company ? [...people, ...reachableAt(company)] : people;
  const theirs = theirAddresses(company, more);
  const choice = replyChoices(record._id, visit).find((one) => !messageId || one.messageId === messageId);
  const message =
    choice &&
    visit
      .list(threads)
      .flatMap((one) => one.messages)
      .find(({ _id }) => _id === choice.messageId);
  const known = more.map(({ email }) => email);
  const shared = { copies: COPIES, theirs, known, more, contactOnly: people.slice(0, 1) };
  if (!choice || !message) {
    const [first] = people;
    return {
      ...shared,
      people: { to: first ? [first] : [], cc: [] },
      recipientsFrom: { kind: !first ? "none" : record.kind === "project" ? "contact" : "person" },
      greet: first?.name?.split(" ")[0],
    };
  }
  const all = outsiders(message).map(({ email = "", ...sender }): MailRecipient => {
    const name = sender.name ?? people.find((one) => one.email === email)?.name;
    const isTheirs = !theirs || theirs.domains.includes(domainOf(email));
    return { email, name, known: true, outside: isTheirs ? undefined : `Not at ${theirs.name}` };
  });
  const isInside = ({ outside }: MailRecipient) => !outside;
  const [first, ...others] = all.filter(isInside);
  return {
    ...shared,
    people: { to: first ? [first] : people.slice(0, 1), cc: others },
    leftOff: all.filter((one) => !isInside(one)),
    recipientsFrom: { kind: "thread", who: message.from.name ?? message.from.email, at: message.sentAt },
    replyTo: { messageId: message._id, from: message.from.name, at: message.sentAt, subject: message.subject },
    replySubject: `Re: ${message.subject?.replace(/^re:\s*/i, "") ?? ""}`,
    greet: (first?.name ?? people[0]?.name)?.split(" ")[0],
  };
}

interface Paper {
  subject: string;
  /** What stands under the greeting. */
  words: string;
  attachment: string;
}

/** The whole e-mail of a paper of a job, an order or the like. */
export function previewMail(
  record: StoredEntity,
  company: StoredEntity | undefined,
  paper: Paper,
  visit: Visit,
): EmailPreview {
  const { greet, ...recipients } = recipientsFor(record, company, visit);
  const senders = sendersOf(visit);
  return {
    ...recipients,
    replyChoices: replyChoices(record._id, visit),
    subject: paper.subject,
    body: `${greet ? `Hi ${greet}` : "Hello"},\n\n${paper.words}`,
    senders,
    sender: senders.at(-1)?.key,
    signature: visit.staff.name,
    attachment: paper.attachment,
    from: senders.at(-1)?.address,
  };
}

/** What a paper's PDF is called in an e-mail. */
export const pdfName = (company: Pick<StoredEntity, "name"> | undefined, reference: string): string =>
  `${joined([company?.name, reference], " - ")}.pdf`;

interface SentMail {
  to: string[];
  cc: string[];
  subject: string;
  body: string;
  replyToMessageId?: string;
  via?: string;
  /** The paper, under its own id among the files. */
  attachment?: Required<Pick<MailAttachment, "name" | "driveFileId">>;
}

/** Sends an e-mail about a record. It stands in the conversation that it answers, else in one of its own. */
export function sendPaperMail(record: StoredEntity, mail: SentMail, visit: Visit): { from: string; replied: boolean } {
  if (!mail.to.length) throw new Refusal(422, "Who does it go to?");
  const sender = sendersOf(visit).find(({ key }) => key === (mail.via ?? TEAM.key)) ?? TEAM;
  const answered = seenThreads(visit).find(({ messages }) => messages.some(({ _id }) => _id === mail.replyToMessageId));
  const message = (_id: string): MailMessage => ({
    _id,
    direction: "outbound",
    from: { name: visit.staff.name, email: sender.address },
    to: mail.to,
    cc: mail.cc,
    subject: mail.subject,
    body: mail.body,
    sentAt: visit.now,
    attachments: mail.attachment && [{ ...mail.attachment, mimeType: "application/pdf" }],
  });
  visit.quietly(({ add, list, newId, patch }) => {
    // Whoever has a draft of the same waiting would send it a second time.
    for (const { _id, kind, about = "" } of list(approvals))
      if (kind !== "send_email" && [record._id, mail.attachment?.driveFileId].includes(about))
        patch(approvals, _id, { isDecided: true });
    if (answered) {
      const messages = [...answered.messages, message(newId("message"))];
      patch(threads, answered._id, { messages, lastMessageAt: visit.now, state: "waiting_on_them" });
      return;
    }
    add<StoredThread>(threads, {
      subject: mail.subject,
      mailbox: visit.staff._id,
      state: "waiting_on_them",
      filedOn: [record._id],
      messages: [message(newId("message"))],
      participantEmails: [...mail.to, ...mail.cc],
      lastMessageAt: visit.now,
    } as Omit<StoredThread, "_id">);
  });
  return { from: sender.address, replied: Boolean(answered) };
}
