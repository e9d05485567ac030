import { readNow } from "@/app-frame/reading/use-rpc";
import { nothingIfRefused } from "@/app-frame/server/api-error";
import type { MailMessage } from "@/records/mail";
import type { Instant } from "@/records/time";

/** When the latest e-mail of a job or a supplier came or went. The phone's own clock may be another one. */
export async function lastMailOf(recordId: string): Promise<Instant> {
  const record = await readNow("entities:getDetail", { entityId: recordId });
  return Math.max(0, ...(record?.threads ?? []).map(({ lastMessageAt }) => lastMessageAt));
}

/**
 * The e-mails of a job or a supplier that have gone out since with this paper attached. Words that name the paper don't
 * tell: they may announce it, or ask about it.
 */
export async function sentWith(attachment: string, recordId: string, since: Instant): Promise<MailMessage[]> {
  const record = await readNow("entities:getDetail", { entityId: recordId });
  const moved = record?.threads.filter(({ lastMessageAt }) => lastMessageAt > since) ?? [];
  // Some may stand in a mailbox that isn't the user's to read.
  const threads = await Promise.all(
    moved.map(({ _id }) => readNow("inbox:getThread", { threadId: _id }).catch(nothingIfRefused)),
  );
  return threads
    .flatMap((thread) => thread?.messages ?? [])
    .filter(({ direction, sentAt }) => direction === "outbound" && sentAt > since)
    .filter(({ attachments = [] }) => attachments.some(({ name }) => name === attachment));
}
