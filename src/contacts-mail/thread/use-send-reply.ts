import { ApiError, gotNoAnswer } from "@/app-frame/api-error";
import { refreshReads } from "@/app-frame/query-cache";
import { postJson } from "@/app-frame/server-client";
import { SLOW_LIMIT } from "@/app-frame/time-limit";
import { keepLostTries, useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { MailMessage } from "@/records/mail";
import { sayFirstWentOut } from "@/screen-kit/sent-text";
import { isReply } from "./is-reply";

const lostIn = keepLostTries<string>();

/**
 * Sends a reply, and never the same one twice: after a try without an answer the conversation tells whether it went out.
 *
 * @param known The messages that are there, once they have been read.
 */
export function useSendReply(threadId: string, known: MailMessage[] | undefined) {
  const { add, forgetSeen } = useAddOnce<MailMessage, string>({
    read: async () => (await readNow("inbox:getThread", { threadId }))?.messages ?? [],
    idOf: ({ _id }) => _id,
    isFrom: isReply,
    keptRef: lostIn(threadId),
  });

  /** False when an earlier try had gone out, and what was changed since still has to be sent. */
  async function send(body: string): Promise<boolean> {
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
