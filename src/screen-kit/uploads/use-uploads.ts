import { ApiError } from "@/app-frame/api-error";
import { recordProblem } from "@/app-frame/product-analytics";
import { useShared } from "@/platform/shared-value";
import { ask, confirm, failureTitle } from "../dialogs";
import type { AskToGoOn, UploadQueue, UploadState } from "./upload-queue";

/** The files of one place, how far they are, and what the user can do about them. */
export interface UploadsOnScreen extends UploadState {
  stop: () => void;
  goOn: () => void;
  leaveOut: () => void;
}

/**
 * @param kind What the place is: "job", "certificate".
 * @param name Which one, since the user may be elsewhere by the time that something fails.
 */
export function useUploads<Item>(queue: UploadQueue<Item>, kind: string, name: string): UploadsOnScreen {
  const state = useShared(queue.state);
  return {
    ...state,
    stop: queue.stop,
    goOn: () => void queue.goOn(asking(name)),
    leaveOut: async () => {
      if (await confirm("Leave these out?", `They won't go on the ${kind}.`, "Leave out")) queue.leaveOut();
    },
  };
}

/**
 * Has more files go up, for which nobody needs to wait.
 *
 * @param isKept What doesn't go up stays at hand, and its place shows it. Elsewhere it is tried again at once, or left out.
 */
export const addUploads = <Item>(queue: UploadQueue<Item>, items: Item[], name: string, isKept = true): Promise<void> =>
  queue.add(items, asking(name, isKept));

/** The file itself may be at fault: it is too large, say, or the server won't have it. */
const isRefused = (error: unknown) => !(error instanceof ApiError) || (error.status >= 400 && error.status < 500);

const asking =
  (name: string, isKept = true): AskToGoOn =>
  async (error, left) => {
    recordProblem("Save didn't work", error);
    const words = error instanceof Error ? error.message : "Something went wrong. Try again.";
    const waiting = left === 1 ? "1 file hasn't" : `${left} files haven't`;
    const answer = await ask(
      failureTitle(error),
      `${waiting} gone up to ${name} yet. ${words}`,
      // Else one that never goes up would hold back all those behind it.
      { ...(isKept && isRefused(error) && { without: "Leave it out" }), again: "Try again" },
      { cancelLabel: isKept ? "Not now" : "Leave it out" },
    );
    return answer ?? (isKept ? null : "without");
  };
