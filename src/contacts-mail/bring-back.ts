import { save } from "@/app-frame/save";
import { unlessSavedInThread } from "./unless-saved-in-thread";

/** Puts a deleted conversation into the inbox again. */
export const bringBack = (threadId: string) =>
  save("inbox:restoreThread", { threadId }).catch(
    unlessSavedInThread(threadId, ({ thread }) => thread.state !== "deleted"),
  );
