import { nothingIfRefused } from "@/app-frame/api-error";
import { readNow } from "@/app-frame/use-rpc";
import type { MailThread } from "@/records/mail";

/** Whether an e-mail has come in since the conversation was read: on bad signal that may be long ago. */
export async function hasUnseenMail({ _id: threadId, lastInboundAt = 0 }: MailThread): Promise<boolean> {
  const now = await readNow("inbox:getThread", { threadId }).catch(nothingIfRefused);
  return (now?.thread.lastInboundAt ?? 0) > lastInboundAt;
}
