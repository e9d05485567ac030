import { ApiError, gotNoAnswer } from "@/app-frame/api-error";
import { refreshReads } from "@/app-frame/query-cache";
import { postJson } from "@/app-frame/server-client";
import { SLOW_LIMIT } from "@/app-frame/time-limit";
import { keepLostTries, useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { MailMessage, ThreadDetail } from "@/records/mail";
import { checkAsSeen } from "@/screen-kit/as-seen";
import { sayFirstWentOut } from "@/screen-kit/sent-text";
import { isReply } from "./is-reply";
import { replyTo } from "./thread-facts";

const lostIn = keepLostTries<string>();

/**
 * Sends a reply, and never the same one twice: after a try without an answer the conversation tells whether it went out.
 *
 * @param detail What the user sees, once it has been read.
 */
export function useSendReply(threadId: string, detail: ThreadDetail | undefined) {
  const known = detail?.messages;
  const { add, forgetSeen } = useAddOnce<MailMessage, string>({
    read: async () => (await readNow("inbox:getThread", { threadId }))?.messages ?? [],
    idOf: ({ _id }) => _id,
    isFrom: isReply,
    keptRef: lostIn(threadId),
  });

  /** False when an earlier try had gone out, and what was changed since still has to be sent. */
  async function send(body: string): Promise<boolean> {
    // The server answers whoever wrote last, and that may be somebody else by now than the user was told.
    await checkAsSeen(
      readNow("inbox:getThread", { threadId }),
      (now) => !detail || [undefined, replyTo(detail).address].includes(replyTo(now).address),
      (now) => `There's a new email, so your reply would go to ${replyTo(now).address} now. Read it first.`,
    );
    const added = await add(
      body,
      () => postJson("/api/inbox/reply", { threadId, body }, "POST", { limit: SLOW_LIMIT }).catch(asUnsure),
      known,
    ).catch(asUnsure);
    await refreshReads();
    if (!added.entry || added.sent === body) return true;
    sayFirstWentOut(added.sent);
    return false;
  }

  return { send, begin: () => forgetSeen(known) };
}

const MAY_GO_OUT =
  "No answer came, so your reply may still go out. Give it a moment to show here before you send it again.";

/**
 * Sending takes its time, and what stands before the server may give it up while it still goes on. So a reply that doesn't
 * show yet may still go out.
 */
function asUnsure(error: unknown): never {
  const isFromBetween = error instanceof ApiError && error.status > 501;
  throw isFromBetween || gotNoAnswer(error) ? new ApiError(MAY_GO_OUT, 0, true) : error;
}
