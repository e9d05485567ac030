import { unlessSaved } from "@/app-frame/api-error";
import { readNow } from "@/app-frame/use-rpc";
import type { ThreadDetail } from "@/records/mail";

/** `unlessSaved` for what shows on an e-mail conversation. */
export const unlessSavedInThread = (threadId: string, isSaved: (detail: ThreadDetail) => boolean) =>
  unlessSaved(async () => {
    const detail = await readNow("inbox:getThread", { threadId });
    return detail ? isSaved(detail) : undefined;
  });
