import { useRole } from "@/app-frame/roles";
import type { PickedFile } from "@/platform/picked-file";
import type { Entity } from "@/records/entities";
import type { FileRole } from "@/records/file-roles";
import { useChooser } from "@/screen-kit/chooser";
import { type FileSource, fromChoices, isFrom, pickFrom } from "@/screen-kit/pick-files";
import { addUploads, type UploadsOnScreen, useUploads } from "@/screen-kit/uploads/use-uploads";
import { useAction } from "@/screen-kit/use-action";
import { fileChoices, isInstallFileRole, mayAddDocuments } from "./install-files";

export interface PhotoUploads extends UploadsOnScreen {
  /** Puts photos or documents on the job; without a source it asks for one. */
  addPhotos: (source?: FileSource) => void;
}

/** A file from the phone, and what it is to the job. */
interface PickedForJob {
  file: PickedFile;
  role: FileRole;
}

/** Adding photos and install documents to a job. What was picked stays on the phone until it is on the job. */
export function useAddPhotos({ _id: jobId, name }: Entity): PhotoUploads {
  const pick = usePickForJob();
  const uploads = useUploads(jobId, "on the job");
  const choosing = useAction(async (source?: FileSource) => {
    const picked = (await pick(source)).map(({ file, role }) => ({ file, to: { role, entityId: jobId } }));
    addUploads({ at: jobId, name }, picked);
  });
  return { ...uploads, addPhotos: choosing.run };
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
