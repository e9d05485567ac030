import { readNow } from "@/app-frame/reading/use-rpc";
import type { MailThread } from "@/records/mail";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";

/** An e-mail that has come in since would be put aside with the rest of its conversation, and nobody would read it. */
export const checkAllRead = ({ _id: threadId, lastInboundAt = 0 }: MailThread): Promise<void> =>
  checkAsSeen(
    readNow("inbox:getThread", { threadId }),
    (now) => (now.thread.lastInboundAt ?? 0) <= lastInboundAt,
    "There's a new email. Read it first.",
  );
