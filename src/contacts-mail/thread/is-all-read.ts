import { nothingIfRefused } from "@/app-frame/api-error";
import { readNow } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import type { MailThread } from "@/records/mail";

/** An e-mail that has come in since would be put aside with the rest of its conversation, and nobody would read it. */
export async function isAllRead({ _id: threadId, lastInboundAt = 0 }: MailThread): Promise<boolean> {
  const now = await readNow("inbox:getThread", { threadId }).catch(nothingIfRefused);
  if ((now?.thread.lastInboundAt ?? 0) <= lastInboundAt) return true;
  showAlert("There's a new email", "It came in after you opened this conversation. Read it first.");
  return false;
}
