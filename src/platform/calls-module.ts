import { requireOptionalNativeModule } from "expo";
import { applicationId } from "expo-application";
import { startActivityAsync } from "expo-intent-launcher";
import type { CallsModule } from "./calls-module-types";

/** The module that rings the phone like a call and speaks with its voice; a build may come without it. */
export const callsModule = requireOptionalNativeModule<CallsModule>("ZovriCalls");

/** Whether this phone rings also when nobody has turned that on. */
export const ringsUnasked: boolean = false;

/** Opens the phone's page that lets a ring fill the locked screen. */
export function openFullScreenSettings(): void {
  const data = `package:${applicationId}`;
  startActivityAsync("android.settings.MANAGE_APP_USE_FULL_SCREEN_INTENT", { data }).catch(() => {});
}
