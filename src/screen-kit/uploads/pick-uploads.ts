import { deleteJson, readJson, writeJson } from "@/platform/json-file";
import { type KeptUpload, keepUploads, ownerOfUploads } from "./kept-uploads";
import { type FilesWanted, type PickedFrom, pickFrom } from "./pick-files";
import { photosForEndedRun } from "./pick-photos";
import { addUploads, toKeep } from "./use-uploads";

/** What is being picked, and by whom: Android may end the app to make room for the camera, and hands the photo to its next run. */
const NOTE = "picking.json";

interface Purpose extends Pick<KeptUpload, "at" | "name" | "to"> {
  userId?: string;
}

/** Has files picked for a place, where they go up from then on. Throws when the phone refuses its camera or photos. */
export async function pickUploads({ to, ...place }: Purpose, source: PickedFrom, wanted?: FilesWanted): Promise<void> {
  note({ ...place, to, userId: ownerOfUploads() });
  const picked = await pickFrom(source, wanted).finally(forgetNote);
  addUploads(
    place,
    picked.map((file) => ({ file, to })),
  );
}

/** Without room for the note, only a photo of an app that ends meanwhile is lost. */
function note(purpose: Purpose): void {
  try {
    writeJson(NOTE, purpose);
  } catch {}
}

function forgetNote(): void {
  try {
    deleteJson(NOTE);
  } catch {}
}

/** Keeps what somebody has picked for a run of the app that had ended by then. */
export async function keepLatePicks(userId: string): Promise<readonly KeptUpload[]> {
  const purpose = readJson(NOTE) as Partial<Purpose> | undefined;
  if (purpose?.userId !== userId || !purpose.at || !purpose.name || !purpose.to) return [];
  forgetNote();
  const { at, name, to } = purpose;
  const photos = await photosForEndedRun().catch(() => []);
  const late = toKeep(
    { at, name },
    photos.map((file) => ({ file, to })),
  );
  if (late.length) await keepUploads(late);
  return late;
}
