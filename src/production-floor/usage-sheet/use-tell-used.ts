import { useRef } from "react";
import { ApiError, unlessSaved } from "@/app-frame/api-error";
import { save } from "@/app-frame/save";
import { readNow } from "@/app-frame/use-rpc";
import type { MaterialUse, UsageEntry } from "@/records/floor";
import { isSameValue } from "@/screen-kit/same-value";
import { isNotedIn } from "./usage-rules";

/**
 * Tells what a step has used. Told twice it would count twice, so after a try without an answer the floor's last days
 * are asked whether it is noted.
 */
export function useTellUsed(stepId: string, replace?: readonly MaterialUse[]) {
  const unsure = useRef<UsageEntry[]>(undefined);

  return async (entries: UsageEntry[]): Promise<void> => {
    const isNoted = async () => {
      const print = (await readNow("routes:recent")).find((other) => other.stepId === stepId);
      if (!print) return undefined;
      // What looks the same as before tells nothing: only its stock may be new.
      return isNotedIn(print.used, entries) && (isSameValue(print.used, replace) ? undefined : true);
    };
    if (isSameValue(unsure.current, entries) && (await isNoted())) return;

    const inPlace = replace || unsure.current;
    await save("usage:record", { stepId, entries, ...(inPlace && { replace: true }) })
      .catch(unlessSaved(isNoted))
      .catch((error) => {
        if (error instanceof ApiError && error.mayHaveSaved) unsure.current = entries;
        throw error;
      });
  };
}
