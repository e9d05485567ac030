/*
 * Checks the plain rules of the conversation screen without drawing it: recognising a sent reply,
 * wording attachments, finding the web mail link, saying where a reply goes and choosing whom to
 * show. Small made-up records go straight to the functions.
 */
import type { MailAttachment, MailMessage, MailThread, ThreadPerson } from "@/records/mail";
import { threadMailLink } from "../web-mail-link";
import { attachmentIcon, attachmentNote } from "./attachment-words";
import { isReply } from "./is-reply";
import { peopleToShow, whereItGoes } from "./thread-facts";

/**
 * An outbound message with no text, sender details or outside id; a test adds just the members its
 * rule looks at.
 */
const message = (members: Partial<MailMessage>): MailMessage => ({
  _id: "1",
  direction: "outbound",
  from: {},
  sentAt: 0,
  ...members,
});

// What counts is plain letters and digits: "Café, 3½ m" and its entity form both come down to
// "caf3m". A signature does no harm, since only the start has to match. "👍" has neither letters
// nor digits, so isReply keeps pictographs for it; otherwise it would shrink to nothing and match
// "No." too.
test.each<[text: string, came: Partial<MailMessage>, is: boolean]>([
  ["Don't wait.\nTom", { body: "Don’t wait.\r\n\r\nTom\n--\nHarbour Lane Signs" }, true],
  ["Don't wait.", { bodyHtml: "<div>Don&#39;t wait.</div><div>Tom</div>" }, true],
  ["Café, 3½ m", { bodyHtml: "<p>Caf&eacute;, 3&frac12;&nbsp;m</p>" }, true],
  ["See below\nFrom: the van\nthanks", { body: "See below\nFrom: the van\nthanks" }, true],
  ["👍", { body: "👍 " }, true],
  ["👍", { body: "No." }, false],
  ["Don't wait.", { body: "Please wait." }, false],
  ["Don't wait.", { direction: "inbound", body: "Don't wait." }, false],
])("of the reply %j there comes %j", (text, came, is) => {
  expect(isReply(message(came), text)).toBe(is);
});

// Capitals in a name or type must not matter. A missing driveFileId or a deletion takes the place
// of the size, even where the size is known.
test.each<[attachment: MailAttachment, note: string, icon: string]>([
  [{ driveFileId: "1", size: 100, name: "A.HEIC" }, "1 KB", "image-outline"],
  [{ driveFileId: "1", size: 1_048_576, name: "plan", mimeType: "application/PDF" }, "1.0 MB", "document-text-outline"],
  [{ driveFileId: "1", name: "costs.xls" }, "", "grid-outline"],
  [{ size: 100, name: "a.zip" }, "Not fetched yet", "document-outline"],
  [{ driveFileId: "1", size: 100, deleted: true }, "Deleted", "document-outline"],
])("the attachment %j reads %j", (attachment, note, icon) => {
  expect([attachmentNote(attachment), attachmentIcon(attachment)]).toEqual([note, icon]);
});

// The later two are passed over, one with another provider and one with no id, so the link falls
// to the older message. Its id is escaped: "a/b=" becomes "a%2Fb%3D".
test("a conversation opens in the web mail at its newest message that is there", () => {
  const older = message({ externalId: "a/b=", provider: "google" });
  expect(threadMailLink([older, message({ externalId: "2", provider: "other" }), message({})])).toEqual({
    url: "https://mail.google.com/mail/u/0/#all/a%2Fb%3D",
    label: "Open in Gmail",
  });
  expect(threadMailLink([message({})])).toBeUndefined();
});

// The only message is outbound, so replyTo falls back to the first participant. With no
// participants there is no address, and the sentence says "out" instead.
test("a reply says where it goes, also when nobody's address is known", () => {
  const thread: MailThread = { _id: "1", state: "done", participantEmails: ["mei@cafe.example"], lastMessageAt: 0 };
  const detail = { thread, messages: [message({})] };
  const replyFrom = { own: false, email: "grace@signs.example", ownerName: "Grace" };
  expect(whereItGoes({ ...detail, replyFrom })).toBe(
    "It goes to mei@cafe.example now, from grace@signs.example (Grace's mailbox), signed as you.",
  );
  expect(whereItGoes({ ...detail, thread: { ...thread, participantEmails: [] } })).toBe(
    "It goes out now, from your email.",
  );
});

// Only g is from outside. The sort keeps equals in their order, so a to d follow, and e and f are
// cut.
test("five people show, those from outside first", () => {
  const people = [..."abcdefg"].map((_id): ThreadPerson => ({ _id, name: _id, isInternal: _id !== "g" }));
  expect(peopleToShow(people).map(({ _id }) => _id)).toEqual(["g", "a", "b", "c", "d"]);
});
