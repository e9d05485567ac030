import { ask } from "../dialogs";
import { openUploads } from "./kept-uploads";
import { keepLatePicks } from "./pick-uploads";
import { uploadsAt } from "./upload-queue";
import { notGoneUp } from "./waiting-words";

export async function offerToGoOn(userId: string): Promise<void> {
  const left = openUploads(userId).filter(({ arrived }) => !arrived);
  const found = [...left, ...(await keepLatePicks(userId))];
  if (!found.length) return;
  const names = [...new Set(found.map(({ name }) => name))].join(" and ");
  const words = `This phone has kept what you picked for ${names}.`;
  if (!(await ask(`${notGoneUp(found.length)} yet`, words, { goOn: "Go on" }, { cancelLabel: "Not now" }))) return;
  for (const place of new Set(found.map(({ at }) => at))) await uploadsAt(place).goOn();
}
