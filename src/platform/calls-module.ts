import { requireOptionalNativeModule } from "expo";
import type { CallsModule } from "./calls-module-types";

/** The module that rings the phone like a call and speaks with its voice; a build may come without it. */
export const callsModule = requireOptionalNativeModule<CallsModule>("ZovriCalls");
