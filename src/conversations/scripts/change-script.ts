import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import type { Script } from "@/records/scripts";
import { didItLandIn } from "@/screen-kit/saving/save-values";

/** After a lost answer: whether the script has these values now. */
export const didItLandOnScript = (scriptId: string, values: Partial<Script>) =>
  didItLandIn(() => readNow("scripts:get", { scriptId }), values);

export const switchScript = (scriptId: string, enabled: boolean): Promise<unknown> =>
  save("scripts:switch", { scriptId, enabled }).catch(didItLandOnScript(scriptId, { enabled }));
