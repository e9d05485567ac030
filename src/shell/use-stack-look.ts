import type { NativeStackNavigationOptions } from "expo-router";
import { font, useTheme } from "@/screen-kit/theme";

/** How the headers of all stacks look. */
export function useStackLook(): NativeStackNavigationOptions {
  const theme = useTheme();
  return {
    headerTintColor: theme.primary,
    headerStyle: { backgroundColor: theme.card },
    headerTitleStyle: { ...font.headline, color: theme.text },
    headerShadowVisible: false,
    headerBackButtonDisplayMode: "minimal",
    contentStyle: { backgroundColor: theme.bg },
    // A screen that may lie on its side says so itself.
    orientation: "portrait_up",
  };
}
