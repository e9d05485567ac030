import * as SplashScreen from "expo-splash-screen";

/** Keeps the start picture up until the app has something to show. In a browser there is none. */
export const keepSplash = (): void => void SplashScreen.preventAutoHideAsync().catch(() => {});

export const hideSplash = (): void => void SplashScreen.hideAsync().catch(() => {});
