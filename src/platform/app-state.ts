import { AppState } from "react-native";

/** Whether the user has the app in front of them. */
export const isActive = (): boolean => AppState.currentState === "active";

/** Whether the user has left the app, or something of the phone's own lies over it: its camera, a picker. */
export const isAway = (): boolean => AppState.currentState === "background";

/** Calls `listener` whenever the app comes to the front or leaves it. Gives the way to stop. */
export function onAppState(listener: (state: "active" | "away") => void): () => void {
  const subscription = AppState.addEventListener("change", (state) => listener(state === "active" ? "active" : "away"));
  return () => subscription.remove();
}

/** Does it now, or as soon as the user is back in the app. */
export function whenActive(work: () => void): void {
  if (!isAway()) {
    work();
    return;
  }
  const stop = onAppState((state) => {
    if (state !== "active") return;
    stop();
    work();
  });
}
