/*
 * Stacks the details of a call over the tabs. Headers are off by default because the tabs' pages
 * draw their own; only the details turn the stack's header on, and the header colours set for all
 * screens show there.
 */
import { Stack } from "expo-router/stack";
import { guardScreen } from "@/screen-kit/page/screen-crash";
import { useTheme } from "@/screen-kit/theme";

/** The phone: its tabs, and over them the details of one call. */
export function PhoneLayout() {
  const theme = useTheme();
  return (
    <Stack
      screenLayout={guardScreen}
      screenOptions={{
        headerShown: false,
        headerTintColor: theme.primary,
        headerStyle: { backgroundColor: theme.bg },
        headerTitleStyle: { color: theme.text },
        headerShadowVisible: false,
        headerBackButtonDisplayMode: "minimal",
      }}
    >
      <Stack.Screen name="(tabs)" />
      <Stack.Screen name="call/[id]" options={{ headerShown: true, title: "" }} />
    </Stack>
  );
}
