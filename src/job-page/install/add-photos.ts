import { useState } from "react";
import { recordProblem } from "@/app-frame/product-analytics";
import { refreshPath } from "@/app-frame/query-cache";
import { useRole } from "@/app-frame/roles";
import type { PickedFile } from "@/platform/picked-file";
import type { FileRole } from "@/records/file-roles";
import { useChooser } from "@/screen-kit/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { type FileSource, fromChoices, isFrom, pickFrom } from "@/screen-kit/pick-files";
import { uploadAsset } from "@/screen-kit/uploads/upload";
import { useAction } from "@/screen-kit/use-action";
import { fileChoices, isInstallFileRole, mayAddDocuments } from "./install-files";
import { sendInTurn } from "./send-in-turn";

export interface PhotoUploads {
  /** Puts photos or documents on the job; without a source it asks for one. */
  addPhotos: (source?: FileSource) => void;
  /** How many are still on their way. */
  uploading: number;
  underWay?: UploadUnderWay;
  /** How many were picked and aren't on the job, since the upload failed or was stopped. */
  left: number;
  goOn: () => void;
  leaveOut: () => void;
}

interface UploadUnderWay {
  /** The one that is going up, counted from 1. */
  place: number;
  total: number;
  /** How much of it has gone, up to 1. */
  part: number;
  stop: () => void;
}

/** A file from the phone, and what it is to the job. */
interface PickedForJob {
  file: PickedFile;
  role: FileRole;
}

/** Adding photos and install documents to a job. What was picked stays at hand until it is on the job. */
export function useAddPhotos(jobId: string): PhotoUploads {
  const pick = usePickForJob();
  const [left, setLeft] = useState<PickedForJob[]>([]);
  const [underWay, setUnderWay] = useState<UploadUnderWay>();

  async function send(picked: PickedForJob[]): Promise<void> {
    const stopper = new AbortController();
    const stop = () => stopper.abort();
    setLeft([]);
    const outcome = await sendInTurn(picked, {
      send: ({ file, role }, onPart, signal) => uploadAsset(file, { role, entityId: jobId }, onPart, signal),
      signal: stopper.signal,
      onProgress: (sent, part) => setUnderWay({ place: sent + 1, total: picked.length, part, stop }),
    });
    // Also after a failure: nobody should send again what has arrived.
    await refreshPath("artworkFiles:forEntity");
    setUnderWay(undefined);
    setLeft(outcome.left);
    if (outcome.error && (await askToGoOn(outcome.error))) await send(outcome.left);
  }

  // One action for both, so that nothing goes up twice at the same time.
  const { run } = useAction(async (choose: () => Promise<PickedForJob[]>) => {
    const picked = await choose();
    if (picked.length > 0) await send(picked);
  });

  return {
    addPhotos: (source) =>
      run(async () => {
        const picked = await pick(source);
        return picked.length > 0 ? [...picked, ...left] : [];
      }),
    uploading: underWay ? underWay.total - underWay.place + 1 : 0,
    underWay,
    left: left.length,
    goOn: () => run(async () => left),
    leaveOut: async () => {
      if (await confirm("Leave these out?", "They won't go on the job.", "Leave out")) setLeft([]);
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
    return (await pickFrom(source)).map((file) => ({ file, role: kind }));
  };
}

const sourceChoices = (files: boolean) =>
  fromChoices({ files, filesSay: "An induction or a site plan, as an install document" });

/** Tells of a failed upload. True when the user wants to go on where it stopped. */
function askToGoOn(error: unknown): Promise<boolean> {
  recordProblem("Save didn't work", error);
  const words = error instanceof Error ? error.message : "Something went wrong. Try again.";
  return confirm("That didn't save", words, "Try again", false, "Not now");
}
