import { useRole } from "@/app-frame/roles";
import type { Entity } from "@/records/entities";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { fromChoices, isFrom, type PickedFrom } from "@/screen-kit/uploads/pick-files";
import { pickUploads } from "@/screen-kit/uploads/pick-uploads";
import { type UploadsOnScreen, useUploads } from "@/screen-kit/uploads/use-uploads";
import { useAction } from "@/screen-kit/use-action";
import { fileChoices, isInstallFileRole, mayAddDocuments } from "./install-files";

export interface PhotoUploads extends UploadsOnScreen {
  /** Puts photos or documents on the job; without a source it asks for one. */
  addPhotos: (source?: PickedFrom) => void;
  /** From the question what to add until the phone has handed it over. */
  adding: boolean;
}

/** Adding photos and install documents to a job. What was picked stays on the phone until it is on the job. */
export function useAddPhotos({ _id: jobId, name }: Entity): PhotoUploads {
  const ask = useAskForJob();
  const uploads = useUploads(jobId, "on the job");
  const choosing = useAction(async (source?: PickedFrom) => {
    const wanted = await ask(source);
    if (wanted) await pickUploads({ at: jobId, name, to: { role: wanted.role, entityId: jobId } }, wanted.from);
  });
  return { ...uploads, addPhotos: choosing.run, adding: choosing.busy };
}

/** Asks where new files come from and what they are; nothing when the user backs out. */
function useAskForJob() {
  const role = useRole();
  const choose = useChooser();
  return async (given?: PickedFrom) => {
    const from = given ?? (await choose({ title: "Add to the job", options: sourceChoices(mayAddDocuments(role)) }));
    if (!isFrom(from)) return undefined;
    const kind = from === "files" ? "install_doc" : await choose({ title: "What is it?", options: fileChoices(role) });
    return isInstallFileRole(kind) ? { from, role: kind } : undefined;
  };
}

const sourceChoices = (files: boolean) =>
  fromChoices({ files, filesSay: "An induction or a site plan, as an install document" });
