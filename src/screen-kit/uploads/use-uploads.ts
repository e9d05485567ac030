import type { PickedFile } from "@/platform/picked-file";
import { randomId } from "@/platform/random-id";
import { useShared } from "@/platform/shared-value";
import { confirm } from "../dialogs";
import { type KeptUpload, keepUploads, keptUploads } from "./kept-uploads";
import { captureOf } from "./pick-photos";
import { isWaitingAt, uploadsAt } from "./upload-queue";

/** The files of one place, how far they are, and what the user can do about them. */
export type UploadsOnScreen = ReturnType<typeof useUploads>;

/** @param where Where they are to go, for the question before they are left out: "on the job". */
export function useUploads(place: string, where: string) {
  const { underWay: going, stop, goOn, leaveOut } = uploadsAt(place);
  const underWay = useShared(going);
  const waiting = useShared(keptUploads).filter(isWaitingAt(place));
  return {
    underWay,
    /** How many were picked and haven't gone, since the upload failed or was stopped. */
    left: underWay ? 0 : waiting.length,
    stop,
    goOn: () => void goOn(),
    leaveOut: async () => {
      if (await confirm("Leave these out?", `They won't go ${where}.`, "Leave out")) leaveOut();
    },
  };
}

interface Picked extends Pick<KeptUpload, "to"> {
  file: PickedFile;
}

type Place = Pick<KeptUpload, "at" | "name">;

/** Has more files go up, for which nobody needs to wait. Until they have, they stay on the phone, and their place shows them. */
export async function addUploads(place: Place, picked: readonly Picked[]): Promise<void> {
  // Whoever backs out of picking doesn't mean those that were stopped.
  if (!picked.length) return;
  keepUploads(toKeep(place, picked));
  await uploadsAt(place.at).goOn();
}

export const toKeep = (place: Place, picked: readonly Picked[]): KeptUpload[] =>
  picked.map(({ file, to }) => {
    const { exif: _exif, ...kept } = file;
    return { id: randomId(), ...place, to, file: kept, capture: captureOf(file) };
  });
