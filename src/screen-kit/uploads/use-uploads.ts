import type { PickedFile } from "@/platform/picked-file";
import { randomId } from "@/platform/random-id";
import { useShared } from "@/platform/shared-value";
import { confirm } from "../dialogs";
import { type KeptUpload, keepUploads, keptUploads } from "./kept-uploads";
import { captureFromTags } from "./photo-metadata";
import { isOfSite } from "./upload";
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
    /** Whether one goes up right now, which can be stopped. */
    isSending: !!underWay && !underWay.arrived,
    /** How many were picked and haven't gone, since the upload failed or was stopped. */
    left: underWay ? 0 : waiting.length,
    stop,
    goOn: () => void goOn(),
    leaveOut: async () => {
      if (await confirm("Leave these out?", `They won't go ${where}.`, "Leave out")) leaveOut();
    },
  };
}

/** What was picked, and where it is to go. */
export interface Purpose extends Pick<KeptUpload, "at" | "name" | "to"> {
  /** For a file that brings no name of its own. */
  fileName?: string;
}

export const toKeep = ({ fileName, ...place }: Purpose, files: readonly PickedFile[]): KeptUpload[] =>
  files.map(({ exif, ...file }) => {
    const capture = isOfSite(place.to) ? captureFromTags(exif) : {};
    return {
      ...place,
      id: randomId(),
      file: { ...file, fileName: file.fileName || fileName },
      ...(Object.keys(capture).length > 0 && { capture: { ...capture, from: "exif" } }),
    };
  });

/** Has more files go up, for which nobody needs to wait. Until they have, they stay on the phone, and their place shows them. */
export function addUploads(purpose: Purpose, files: readonly PickedFile[]): void {
  // Whoever backs out of picking doesn't mean those that were stopped.
  if (!files.length) return;
  keepUploads(toKeep(purpose, files));
  uploadsAt(purpose.at).goOn();
}
