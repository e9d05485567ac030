import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";

/** Puts a deleted conversation into the inbox again. */
export const bringBack = (threadId: string) =>
  save("inbox:restoreThread", { threadId }).catch(
    didItLand("inbox:getThread", { threadId }, ({ thread }) => thread.state !== "deleted"),
  );
