import type { MailMessage } from "@/records/mail";
import { readable } from "@/records/mail-text";

/**
 * Whether a message is the reply that was sent. On its way through the mailbox it gets a signature, and its spaces, quotes
 * and signs may be written differently.
 */
export function isReply(message: MailMessage, sent: string): boolean {
  return message.direction === "outbound" && words(readable(message)).startsWith(words(readable({ body: sent })));
}

const words = (text: string) =>
  text
    .replace(/&#?\w+;/g, "")
    .replace(/[^\p{L}\p{N}\p{Extended_Pictographic}]/gu, "")
    .toLowerCase();
