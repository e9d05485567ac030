import { Stack } from "expo-router/stack";
import { PlacedScreen } from "@/app-frame/reading/reads-on-screen";
import { PageStyle } from "@/platform/page-style";
import { useLowerEdge } from "@/screen-kit/page/keyboard-screen";
import { CrashGuard, guardScreen, screenLayout } from "@/screen-kit/page/screen-crash";
import { OPEN_SCREENS, SIGNED_IN_SCREENS, SIGNED_OUT_SCREENS } from "./screens";
import { useStackLook } from "./use-stack-look";

/** The app's outermost stack. A screen that the sign-in holds back doesn't exist for the router. */
export function RootStack({ signedIn }: { signedIn: boolean }) {
  const look = useStackLook();
  const lifted = { ...look, contentStyle: [look.contentStyle, { paddingBottom: useLowerEdge() }] };
  return (
    // What a screen puts into its header is drawn outside of the screen's own guard.
    <CrashGuard>
      <PageStyle />
      {/* The tab bar stands on the bottom edge by itself, and stays there under the keyboard. */}
      <Stack
        screenOptions={({ route }) => (route.name === "(tabs)" ? look : lifted)}
        screenLayout={(screen) => (
          <PlacedScreen {...screen}>
            {(screen.route.name === "(tabs)" ? guardScreen : screenLayout)(screen)}
          </PlacedScreen>
        )}
      >
        <Stack.Protected guard={!signedIn}>{screensOf(SIGNED_OUT_SCREENS)}</Stack.Protected>
        <Stack.Protected guard={signedIn}>{screensOf(SIGNED_IN_SCREENS)}</Stack.Protected>
        {screensOf(OPEN_SCREENS)}
      </Stack>
    </CrashGuard>
  );
}

const screensOf = (screens: typeof SIGNED_IN_SCREENS) =>
  Object.entries(screens).map(([name, options]) => <Stack.Screen key={name} name={name} options={options} />);
