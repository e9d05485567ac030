import { ThemeProvider } from "expo-router";
import { StatusBar } from "expo-status-bar";
import { useEffect } from "react";
import { useAuth } from "@/app-frame/sign-in/auth";
import { hideSplash } from "@/platform/splash";
import { useNavigationTheme } from "@/screen-kit/theme";
import { NewVersionBanner } from "./new-version-banner";
import { RootStack } from "./root-stack";
import { useStartUpWork } from "./use-start-up-work";

/** The app's screens, and the work that comes and goes with the sign-in. */
export function Navigation() {
  const { ready, signedIn } = useAuth();
  const navigationTheme = useNavigationTheme();

  useEffect(() => {
    if (ready) hideSplash();
  }, [ready]);
  useStartUpWork(ready, signedIn);

  if (!ready) return null;
  return (
    <ThemeProvider value={navigationTheme}>
      <StatusBar />
      <RootStack signedIn={signedIn} />
      {signedIn && <NewVersionBanner />}
    </ThemeProvider>
  );
}
