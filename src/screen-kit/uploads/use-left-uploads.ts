import { useEffect } from "react";
import { useRpc } from "@/app-frame/use-rpc";
import { ask } from "../dialogs";
import { openUploads } from "./kept-uploads";
import { keepLatePicks } from "./pick-uploads";
import { uploadsAt } from "./upload-queue";
import { notGoneUp } from "./waiting-words";

/** Once a sign-in: finds what somebody has left on this phone the last time, and offers to go on with it. */
export function useLeftUploads(signedIn: boolean): void {
  const userId = useRpc("me:get", signedIn ? {} : null).data?.userId;
  useEffect(() => {
    if (userId) offerToGoOn(userId);
  }, [userId]);
}

async function offerToGoOn(userId: string): Promise<void> {
  const left = openUploads(userId).filter(({ arrived }) => !arrived);
  const found = [...left, ...(await keepLatePicks(userId))];
  if (!found.length) return;
  const names = [...new Set(found.map(({ name }) => name))].join(" and ");
  const words = `This phone has kept what you picked for ${names}.`;
  if (!(await ask(`${notGoneUp(found.length)} yet`, words, { goOn: "Go on" }, { cancelLabel: "Not now" }))) return;
  for (const place of new Set(found.map(({ at }) => at))) await uploadsAt(place).goOn();
}
