import { recordProblem } from "@/app-frame/product-analytics";
import { refreshPath } from "@/app-frame/query-cache";
import { useRole } from "@/app-frame/roles";
import type { PickedFile } from "@/platform/picked-file";
import { useShared } from "@/platform/shared-value";
import type { Entity } from "@/records/entities";
import type { FileRole } from "@/records/file-roles";
import { useChooser } from "@/screen-kit/chooser";
import { confirm, failureTitle } from "@/screen-kit/dialogs";
import { type FileSource, fromChoices, isFrom, pickFrom } from "@/screen-kit/pick-files";
import { uploadAsset } from "@/screen-kit/uploads/upload";
import { type UploadState, uploadQueues } from "@/screen-kit/uploads/upload-queue";
import { useAction } from "@/screen-kit/use-action";
import { fileChoices, isInstallFileRole, mayAddDocuments } from "./install-files";

export interface PhotoUploads extends UploadState {
  /** Puts photos or documents on the job; without a source it asks for one. */
  addPhotos: (source?: FileSource) => void;
  stop: () => void;
  goOn: () => void;
  leaveOut: () => void;
}

/** A file from the phone, and what it is to the job. */
interface PickedForJob {
  file: PickedFile;
  role: FileRole;
}

const uploadsOf = uploadQueues<PickedForJob>({
  send: ({ file, role }, jobId, onPart, signal) => uploadAsset(file, { role, entityId: jobId }, onPart, signal),
  afterwards: () => refreshPath("artworkFiles:forEntity"),
});

/** Adding photos and install documents to a job. What was picked stays at hand until it is on the job. */
export function useAddPhotos({ _id: jobId, name }: Entity): PhotoUploads {
  const pick = usePickForJob();
  const uploads = uploadsOf(jobId);
  const state = useShared(uploads.state);
  // The user may be on another job by the time that something fails.
  const ask = (error: unknown, left: number) => askToGoOn(error, left, name);
  const choosing = useAction(async (source?: FileSource) => {
    const picked = await pick(source);
    // What goes up needs nobody to wait for it.
    if (picked.length) uploads.add(picked, ask);
  });
  return {
    ...state,
    addPhotos: choosing.run,
    stop: uploads.stop,
    goOn: () => uploads.goOn(ask),
    leaveOut: async () => {
      if (await confirm("Leave these out?", "They won't go on the job.", "Leave out")) uploads.leaveOut();
    },
  };
}

/** Asks where new files come from and what they are, then has them picked; none when the user backs out. */
function usePickForJob() {
  const role = useRole();
  const choose = useChooser();
  return async (given?: FileSource): Promise<PickedForJob[]> => {
    const source = given ?? (await choose({ title: "Add to the job", options: sourceChoices(mayAddDocuments(role)) }));
    if (!isFrom(source)) return [];
    const kind =
      source === "files" ? "install_doc" : await choose({ title: "What is it?", options: fileChoices(role) });
    if (!isInstallFileRole(kind)) return [];
    return (await pickFrom(source, { located: true })).map((file) => ({ file, role: kind }));
  };
}

const sourceChoices = (files: boolean) =>
  fromChoices({ files, filesSay: "An induction or a site plan, as an install document" });

/** Tells of a failed upload. True when the user wants to go on where it stopped. */
function askToGoOn(error: unknown, left: number, job: string): Promise<boolean> {
  recordProblem("Save didn't work", error);
  const words = error instanceof Error ? error.message : "Something went wrong. Try again.";
  const waiting = left === 1 ? "1 file hasn't" : `${left} files haven't`;
  return confirm(failureTitle(error), `${waiting} gone up to ${job} yet. ${words}`, "Try again", false, "Not now");
}
