import { AppState, type AppStateStatus } from "react-native";

const listeners = new Set<(state: AppStateStatus) => void>();

jest.spyOn(AppState, "addEventListener").mockImplementation((_event, listener) => {
  listeners.add(listener);
  return { remove: () => listeners.delete(listener) } as ReturnType<typeof AppState.addEventListener>;
});

const tell = (state: AppStateStatus) => {
  AppState.currentState = state;
  for (const listener of listeners) listener(state);
};

/** The user puts the app away, or something of the phone's own lies over it. */
export const leaveApp = () => tell("background");
export const returnToApp = () => tell("active");
