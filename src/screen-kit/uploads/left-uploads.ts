import { rememberUser } from "@/app-frame/server/session";
import { ask } from "../dialogs";
import { type KeptUpload, keptUploads } from "./kept-uploads";
import { findLeft } from "./pick-uploads";
import { uploadsAt } from "./upload-queue";
import { notGoneUp } from "./waiting-words";

/**
 * Goes on with what somebody has left, now that the server answers: by itself where Android has ended the app under an
 * upload, else if they say so.
 */
export async function offerToGoOn(userId: string): Promise<void> {
  rememberUser(userId);
  findLeft();
  for (const place of placesOf(keptUploads.get().filter(({ wasLeft, arrived }) => wasLeft && !arrived)))
    uploadsAt(place).goOn();
  const left = keptUploads.get().filter(({ at, arrived }) => !arrived && !uploadsAt(at).underWay.get());
  if (!left.length) return;
  const names = [...new Set(left.map(({ name }) => name))].join(" and ");
  const words = `This phone has kept what you picked for ${names}.`;
  if (!(await ask(`${notGoneUp(left.length)} yet`, words, { goOn: "Go on" }, { cancelLabel: "Not now" }))) return;
  for (const place of placesOf(left)) await uploadsAt(place).goOn();
}

const placesOf = (uploads: readonly KeptUpload[]) => new Set(uploads.map(({ at }) => at));
