import { useSyncExternalStore } from "react";
import { currentAccessToken, onSessionChange } from "./session";

/** The access token for what sends it while drawing, such as pictures; it follows every renewal. */
export const useAccessToken = (): string | undefined => useSyncExternalStore(onSessionChange, currentAccessToken);
