import { rememberUser } from "@/app-frame/server/session";
import { ask } from "../dialogs";
import { keptUploads } from "./kept-uploads";
import { findLeft } from "./pick-uploads";
import { uploadsAt } from "./upload-queue";
import { notGoneUp } from "./waiting-words";

/** Offers to go on with what somebody has left, now that the server answers. */
export async function offerToGoOn(userId: string): Promise<void> {
  rememberUser(userId);
  findLeft();
  const left = keptUploads.get().filter(({ at, arrived }) => !arrived && !uploadsAt(at).underWay.get());
  if (!left.length) return;
  const names = [...new Set(left.map(({ name }) => name))].join(" and ");
  const words = `This phone has kept what you picked for ${names}.`;
  if (!(await ask(`${notGoneUp(left.length)} yet`, words, { goOn: "Go on" }, { cancelLabel: "Not now" }))) return;
  for (const place of new Set(left.map(({ at }) => at))) await uploadsAt(place).goOn();
}
