import { currentSignIn, currentUser } from "@/app-frame/server/session";
import { deleteJson, readJson, writeJson } from "@/platform/json-file";
import { takenSince } from "@/platform/photo-picker";
import type { Instant } from "@/records/time";
import { keepUploads, openUploads } from "./kept-uploads";
import { type FilesWanted, type PickedFrom, pickFrom } from "./pick-files";
import { isOfSite } from "./upload";
import { uploadsAt } from "./upload-queue";
import { type Purpose, toKeep } from "./use-uploads";
import { noteWhereTaken } from "./where-taken";

/** What was noted before is of a run of the app that has ended. */
const START_OF_RUN = Date.now();

/** What is being photographed, by whom and since when: Android may end the app to make room for the camera. */
const NOTE = "picking.json";

interface Note {
  purpose: Purpose;
  userId?: string;
  since: Instant;
}

/**
 * Has files picked for a place, where they go up from then on. They are those of whoever picked them, also where the
 * sign-in ends meanwhile. Tells whether any go up; throws when the phone refuses its camera or photos.
 */
export async function pickUploads(purpose: Purpose, source: PickedFrom, wanted?: FilesWanted): Promise<boolean> {
  findLeft();
  const userId = currentUser();
  const signIn = currentSignIn();
  if (source === "camera") note({ purpose, userId, since: Date.now() });
  try {
    const uploads = toKeep(purpose, await pickFrom(source, wanted));
    if (!uploads.length) return false;
    if (signIn !== currentSignIn()) {
      if (userId) await keepUploads(uploads, userId);
      return false;
    }
    keepUploads(uploads);
    if (source === "camera" && isOfSite(purpose.to)) noteWhereTaken(uploads);
    uploadsAt(purpose.at).goOn();
    return true;
  } finally {
    forgetNote();
  }
}

/** Without room for the note, only a photo of an app that ends meanwhile is lost. */
function note(about: Note): void {
  try {
    writeJson(NOTE, about);
  } catch {}
}

function forgetNote(): void {
  try {
    deleteJson(NOTE);
  } catch {}
}

/** Finds what somebody has left on this phone. There may be no signal. */
export function findLeft(): void {
  const userId = currentUser();
  // First, so that a photo which a full phone can't keep is held at least until the app closes.
  if (userId) openUploads(userId);
  keepLatePhoto();
}

/** Keeps what the camera took for a run of the app that had ended by then, before the phone clears it away. */
function keepLatePhoto(): void {
  const { purpose, userId, since } = { ...(readJson(NOTE) as Partial<Note> | undefined) };
  if (!purpose?.to || !userId || !since || since >= START_OF_RUN) return;
  keepUploads(toKeep(purpose, takenSince(since)), userId);
  forgetNote();
}
