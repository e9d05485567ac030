/*
 * Works out what a conversation offers to a job made from it: who wrote, for which company, and
 * which files come along. Both calls first go through readThread, which refuses a thread that the
 * user may not read. Fetching sets isFetched on links, and the next filesOf then lists the files
 * behind them in place of the link. Filing an e-mail on a job uses filesOf and writerOf as well,
 * so the value of goes also decides what is filed there.
 */
import type { EmailJobFile, EmailSender } from "../../../src/records/email-files";
import type { MailAddress, MailAttachment } from "../../../src/records/mail";
import type { inboxCalls } from "../../../src/server-calls/inbox";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { warnsOfWeTransfer } from "../artwork/suggestions";
import { companyOf } from "../entities/contacts";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { type LinkedFile, linkedFiles } from "./linked-files";
import { readThread } from "./mailboxes";
import type { StoredThread } from "./rows";

/** What an e-mail brings along for the job that is made of it. */
export const newJobCalls = {
  "inbox:emailForNewJob": ({ threadId }, visit) => {
    const thread = readThread(threadId, visit);
    return {
      files: filesOf(thread, visit),
      from: senderWords(thread, visit),
      warnWeTransfer: warnsOfWeTransfer(visit),
    };
  },

  "inbox:fetchEmailLinks": ({ threadId }, visit) => {
    const { _id } = readThread(threadId, visit);
    visit.quietly(({ list, patch }) => {
      for (const link of list(linkedFiles, { threadId: _id }))
        if (isFetchable(link)) patch(linkedFiles, link._id, { isFetched: true });
    });
  },
} satisfies Partial<Answers<typeof inboxCalls>>;

/** WeTransfer tells the sender, so that is for the user to decide. */
const isFetchable = ({ service }: LinkedFile) => service !== undefined && service !== "wetransfer";

/** Who wrote last from outside, and where they work. */
export function writerOf({ messages, filedOn }: StoredThread, visit: Visit) {
  // Without an inbound message the address is empty, and the check for email in the next line
  // keeps it from matching contacts that have none.
  const address: MailAddress = messages.findLast(({ direction }) => direction === "inbound")?.from ?? {};
  const [person] = visit.list(entities, { kind: "person" }).filter(({ email }) => email && email === address.email);
  const filed = filedOn.flatMap((id) => visit.see(entities, id) ?? []).find(({ kind }) => kind === "company");
  // The writer's own company wins over one that the thread is filed on.
  const company: StoredEntity | undefined = (person && companyOf(person, visit)) ?? filed;
  return { address, person, company };
}

function senderWords(thread: StoredThread, visit: Visit): EmailSender {
  const { address, person, company } = writerOf(thread, visit);
  return { customer: company?.name, contact: person?.name, sender: person ? undefined : address.name };
}

/** In the order in which they came: what is attached, then what is linked to. */
export function filesOf(thread: StoredThread, visit: Visit): EmailJobFile[] {
  const from = writerOf(thread, visit).address.name;
  // The index counts what is left after the deleted ones: of five attachments with the fourth
  // deleted, the fifth gets a key that ends in /3.
  const attached = thread.messages.flatMap(({ _id, direction, attachments = [] }) =>
    direction === "inbound"
      ? attachments.filter(({ deleted }) => !deleted).map((file, index) => attachedFile(file, `${_id}/${index}`))
      : [],
  );
  const linked = visit.list(linkedFiles, { threadId: thread._id }).flatMap(linkedTo);
  return [...attached, ...linked].map((file) => ({ from, ...file }));
}

function attachedFile({ name = "", driveFileId, thumbnailUrl }: MailAttachment, key: string): EmailJobFile {
  const file: EmailJobFile = { key, name, kind: "file" };
  // A name like image001.png is taken for a signature's, and "email" keeps it out of the job's
  // files.
  if (/^image\d+\./.test(name)) return { ...file, goes: "email", what: "Part of their signature" };
  // "production" lets bringFiles file it on the job but not offer it as artwork.
  if (/\.(xlsx?|docx?|csv)$/i.test(name)) return { ...file, goes: "production", what: "What the lines were read from" };
  // thumbnailUrl only tells whether there is a preview; the path that is sent is built from
  // driveFileId.
  return { ...file, thumbnailUrl: thumbnailUrl && `/api/drive/${driveFileId}?thumb` };
}

function linkedTo(link: LinkedFile): EmailJobFile[] {
  const { _id: key, name, url, service, holds = [name], isLocked, isFetched } = link;
  const asLink: EmailJobFile = { key, name, url, kind: "link", service };
  // The order of these checks matters. A page without a service fails isFetchable, too, and would
  // be offered for download if it got that far. A locked link is "auto" until a fetch has been
  // tried, since isLocked is looked at only after that.
  if (!service) return [{ ...asLink, goes: "production", what: "A page that they wrote about" }];
  if (!isFetchable(link)) return [{ ...asLink, download: "ask" }];
  if (!isFetched) return [{ ...asLink, download: "auto" }];
  if (isLocked)
    return [
      { ...asLink, goes: "email", couldNot: true, why: "It asks for a password. Open it and download it yourself." },
    ];
  // A first link with two files behind it gives linked-1/0 and linked-1/1. Without holds, the link
  // counts as one file under its own name.
  return holds.map((file, index) => ({ key: `${key}/${index}`, name: file, kind: "file", fromLink: service }));
}
