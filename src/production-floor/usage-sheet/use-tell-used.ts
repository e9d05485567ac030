import { useEffect, useRef, useState } from "react";
import { ApiError, nothingIfRefused } from "@/app-frame/api-error";
import { didItLand } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { readNow } from "@/app-frame/use-rpc";
import type { MaterialUse, UsageEntry } from "@/records/floor";
import { mayReplace } from "@/screen-kit/may-replace";
import { isSameValue } from "@/screen-kit/same-value";
import { toldWords } from "../floor-words";
import { isTold, type UsedMaterial, usageEntry } from "./usage-rules";

/** What is noted of a step that was finished in the last days. */
const usedNow = async (stepId: string): Promise<MaterialUse[] | undefined> =>
  (await readNow("routes:recent")).find((print) => print.stepId === stepId)?.used;

/**
 * Tells what a step has used. Told twice it would count twice, so the floor's last days are asked whether it is noted:
 * after a try without an answer, and for what somebody else has told while the form was open. Answers false when that is
 * to stay.
 */
export function useTellUsed(stepId: string, replace?: readonly MaterialUse[]) {
  /** As it was when the form opened. */
  const [noted] = useState(replace);
  const unsure = useRef<UsageEntry[]>(undefined);

  /** Pieces that are made again have something noted already. */
  const toldBefore = useRef("");
  useEffect(() => {
    if (noted) return;
    usedNow(stepId).then(
      (used = []) => {
        toldBefore.current = toldWords(used);
      },
      () => {},
    );
  }, [stepId, noted]);

  return async (materials: UsedMaterial[]): Promise<boolean> => {
    const entries = materials.map(usageEntry);
    const isNoted = async () => {
      const used = await usedNow(stepId);
      return used && isTold(materials, used, noted);
    };
    if (isSameValue(unsure.current, entries) && (await isNoted())) return true;

    let inPlace = !!(noted || unsure.current);
    if (!inPlace) {
      const told = toldWords((await usedNow(stepId).catch(nothingIfRefused)) ?? []);
      inPlace = told !== "" && told !== toldBefore.current;
      if (inPlace && !(await mayReplace(told, []))) return false;
    }
    await save("usage:record", { stepId, entries, ...(inPlace && { replace: true }) })
      .catch(didItLand(isNoted))
      .catch((error) => {
        if (error instanceof ApiError && error.mayHaveSaved) unsure.current = entries;
        throw error;
      });
    return true;
  };
}
