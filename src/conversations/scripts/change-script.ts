import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { holds } from "@/screen-kit/saving/save-values";

export const switchScript = (scriptId: string, enabled: boolean): Promise<unknown> =>
  save("scripts:switch", { scriptId, enabled }).catch(
    didItLand("scripts:get", { scriptId }, (now) => holds(now, { enabled })),
  );
