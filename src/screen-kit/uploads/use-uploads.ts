import { recordProblem } from "@/app-frame/product-analytics";
import { useShared } from "@/platform/shared-value";
import { confirm, failureTitle } from "../dialogs";
import type { UploadQueue, UploadState } from "./upload-queue";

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

/** Has more files go up, for which nobody needs to wait. */
export const addUploads = <Item>(queue: UploadQueue<Item>, items: Item[], name: string): void =>
  void queue.add(items, asking(name));

const asking = (name: string) => (error: unknown, left: number) => askToGoOn(error, left, name);

/** Tells of a failed upload. True when the user wants to go on where it stopped. */
function askToGoOn(error: unknown, left: number, name: string): Promise<boolean> {
  recordProblem("Save didn't work", error);
  const words = error instanceof Error ? error.message : "Something went wrong. Try again.";
  const waiting = left === 1 ? "1 file hasn't" : `${left} files haven't`;
  return confirm(failureTitle(error), `${waiting} gone up to ${name} yet. ${words}`, "Try again", false, "Not now");
}
