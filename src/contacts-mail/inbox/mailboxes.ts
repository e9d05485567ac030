import type { FeedCounts, MyRole } from "@/records/access";
import type { MailboxKey, MailDelegate } from "@/records/mail";
import { SOMEONE } from "@/records/staff";

interface MailboxWords {
  label: string;
  short: string;
  about: string;
}

const MAILBOX_WORDS: Record<"mine" | "shared", MailboxWords> = {
  mine: { label: "My inbox", short: "Mine", about: "Your own email" },
  shared: { label: "Shared inbox", short: "Shared", about: "Email to the team's address, for everyone" },
};

const keyOf = ({ userId }: MailDelegate): MailboxKey => `user:${userId}`;

export function mailboxWords(key: MailboxKey, delegates: readonly MailDelegate[]): MailboxWords {
  if (key === "mine" || key === "shared") return MAILBOX_WORDS[key];
  const name = delegates.find((delegate) => keyOf(delegate) === key)?.name || SOMEONE;
  const first = name.split(/[\s@]/)[0] || name;
  return { label: `${first}’${first.endsWith("s") ? "" : "s"} mail`, short: first, about: `${name} lets you read it` };
}

export const mailboxTitle = (key: MailboxKey, delegates: readonly MailDelegate[]): string =>
  key === "mine" ? "Inbox" : mailboxWords(key, delegates).label;

/** The mailboxes that a role may read, in the order in which they are offered. */
export function mailboxChoices(
  { pages, sharedInbox }: Pick<MyRole, "pages" | "sharedInbox">,
  delegates: readonly MailDelegate[],
): MailboxKey[] {
  const shared: MailboxKey[] = (pages?.includes("shared-inbox") ?? true) && sharedInbox !== false ? ["shared"] : [];
  return (pages?.includes("inbox") ?? true) ? ["mine", ...delegates.map(keyOf), ...shared] : shared;
}

/** How many new e-mails wait in a mailbox. */
export function newIn(key: MailboxKey, counts?: FeedCounts): number {
  if (key === "mine") return counts?.needsTriage ?? 0;
  if (key === "shared") return counts?.sharedNeedsTriage ?? 0;
  return counts?.delegatedNeedsTriage?.[key.slice("user:".length)] ?? 0;
}
