import type { MailMessage } from "@/records/mail";
import { readable } from "@/records/mail-text";

/**
 * Whether a message is the reply that was sent. On its way through the mailbox it gets a signature, and its spaces, quotes
 * and signs may be written differently: "é" may come back as "&eacute;".
 */
export function isReply(message: MailMessage, sent: string): boolean {
  const others = /[a-z0-9]/i.test(sent) ? /[^a-z0-9]/gi : /[^\p{L}\p{N}\p{Extended_Pictographic}]/gu;
  const words = (one: Partial<MailMessage>) =>
    readable(one)
      .replace(/&#?\w+;/g, "")
      .replace(others, "")
      .toLowerCase();
  return message.direction === "outbound" && words(message).startsWith(words({ body: sent }));
}
