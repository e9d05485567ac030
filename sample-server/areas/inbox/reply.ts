import type { MailMessage } from "../../../src/records/mail";
import type { Visit } from "../../engine/store";
import { staff } from "../orgs/staff";
import type { StoredThread } from "./rows";

/** What a conversation becomes with an answer, signed by the user. It goes to whoever wrote last, unless it says to whom. */
export function withReply(
  thread: StoredThread,
  body: string,
  visit: Visit,
  { to, cc }: Pick<MailMessage, "to" | "cc"> = {},
): Partial<StoredThread> {
  const them = thread.messages.findLast(({ direction }) => direction === "inbound")?.from;
  const { _id, name, email } = visit.see(staff, thread.mailbox) ?? visit.staff;
  const reply: MailMessage = {
    _id: `${thread._id}-${thread.messages.length + 1}`,
    direction: "outbound",
    from: { name: _id === visit.staff._id ? name : visit.staff.name, email },
    to: to ?? (them ? [them] : thread.messages.at(-1)?.to),
    cc,
    sentAt: visit.now,
    body: `${body.trim()}\n\n${visit.staff.name}\nHarbour Lane Signs`,
  };
  return {
    messages: [...thread.messages, reply],
    lastMessageAt: visit.now,
    state: "waiting_on_them",
    unread: false,
  };
}
