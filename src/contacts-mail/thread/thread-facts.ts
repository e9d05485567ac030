import type { JobRecord } from "@/records/jobs";
import type { ThreadDetail, ThreadPerson } from "@/records/mail";
import { joined } from "@/words/joined";

/** The job that a conversation is filed on. */
export const jobOf = ({ entity }: ThreadDetail): JobRecord | undefined =>
  entity?.kind === "project" ? (entity as JobRecord) : undefined;

/** Who wrote to us last, or else the first who is on the conversation: a reply goes to them. */
export function replyTo({ thread, messages }: ThreadDetail): { address?: string; name?: string } {
  const from = messages.findLast(({ direction }) => direction === "inbound")?.from;
  return { address: from?.email || thread.participantEmails[0], name: from?.name };
}

/** What a reply does once it is sent, in words. */
export function whereItGoes(detail: ThreadDetail): string {
  const { address } = replyTo(detail);
  const { replyFrom: mailbox } = detail;
  const from =
    !mailbox || mailbox.own
      ? "from your email"
      : `from ${joined([mailbox.email, `(${mailbox.ownerName || "a colleague"}'s mailbox)`], " ")}, signed as you`;
  return `It goes ${address ? `to ${address}` : "out"} now, ${from}.`;
}

const AT_MOST = 5;

/** Those from outside first. */
export const peopleToShow = (people: readonly ThreadPerson[] = []): ThreadPerson[] =>
  [...people].sort((a, b) => Number(a.isInternal === true) - Number(b.isInternal === true)).slice(0, AT_MOST);
