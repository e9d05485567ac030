import { Stack } from "expo-router/stack";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { PageStyle } from "@/platform/page-style";
import { CrashGuard, guardScreen } from "@/screen-kit/page/screen-crash";
import { OPEN_SCREENS, SIGNED_IN_SCREENS, SIGNED_OUT_SCREENS } from "./screens";
import { useStackLook } from "./stack-look";

interface RootStackProps {
  signedIn: boolean;
  isKeyboardShown: boolean;
}

/** The app's outermost stack. A screen that the sign-in holds back doesn't exist for the router. */
export function RootStack({ signedIn, isKeyboardShown }: RootStackProps) {
  const look = useStackLook();
  const { bottom } = useSafeAreaInsets();
  const lifted = { ...look, contentStyle: [look.contentStyle, { paddingBottom: isKeyboardShown ? 0 : bottom }] };
  return (
    // What a screen puts into its header is drawn outside of the screen's own guard.
    <CrashGuard>
      <PageStyle />
      {/* The tab bar stands on the bottom edge by itself. */}
      <Stack screenOptions={({ route }) => (route.name === "(tabs)" ? look : lifted)} screenLayout={guardScreen}>
        <Stack.Protected guard={!signedIn}>{screensOf(SIGNED_OUT_SCREENS)}</Stack.Protected>
        <Stack.Protected guard={signedIn}>{screensOf(SIGNED_IN_SCREENS)}</Stack.Protected>
        {screensOf(OPEN_SCREENS)}
      </Stack>
    </CrashGuard>
  );
}

const screensOf = (screens: typeof SIGNED_IN_SCREENS) =>
  Object.entries(screens).map(([name, options]) => <Stack.Screen key={name} name={name} options={options} />);
