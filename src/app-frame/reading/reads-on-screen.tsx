import { createContext, use } from "react";

const OnScreen = createContext(true);

/** Around a tab: while it isn't the selected one, its reads rest, and catch up when it is opened. */
export const ReadsOnScreen = OnScreen.Provider;

export const useReadsOnScreen = () => use(OnScreen);
