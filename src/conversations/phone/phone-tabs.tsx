/*
 * Sets up the phone's three tabs and puts the number of missed rings on Voicemail. Only rings
 * later than the user's latest call count, so a new call clears the badge once the recents include
 * it.
 */
import { Tabs } from "expo-router/js-tabs";
import type { IconName } from "@/platform/icon-name";
import { useTabBadge } from "@/screen-kit/badge";
import { Icon } from "@/screen-kit/icon";
import { guardScreen } from "@/screen-kit/page/screen-crash";
import { useTheme } from "@/screen-kit/theme";
import { CALL_GREEN } from "../call-look/call-colours";
import { missedSinceCall } from "./recents";
import { useRecents } from "./use-recents";

/**
 * Gives back the function that the tab bar calls to draw an icon, which picks the second name
 * while the tab is selected. The colour comes typed as unknown, hence the conversion to a string
 * for Icon.
 */
const tabIcon =
  (icon: IconName, whenSelected: IconName) =>
  ({ focused, color, size }: { focused: boolean; color: unknown; size: number }) => (
    <Icon name={focused ? whenSelected : icon} size={size} color={String(color)} />
  );

/** The tabs of the phone. */
export function PhoneTabs() {
  const theme = useTheme();
  const tabBadge = useTabBadge();
  // Until the recents are read the list is empty and counts 0, which is turned into undefined
  // below so that no badge with a zero appears.
  const { data: recents = [] } = useRecents();
  return (
    <Tabs
      // The way back leads out of the phone from each of them.
      backBehavior="none"
      // The root stack has lifted the whole phone from the bottom edge.
      safeAreaInsets={{ bottom: 0 }}
      screenLayout={guardScreen}
      screenOptions={{
        headerShown: false,
        tabBarActiveTintColor: CALL_GREEN,
        tabBarInactiveTintColor: theme.faint,
        tabBarLabelStyle: { fontSize: 11, fontWeight: "600" },
        tabBarAllowFontScaling: false,
        tabBarBadgeStyle: tabBadge,
        tabBarStyle: { height: 58, paddingTop: 4, backgroundColor: theme.card, borderTopColor: theme.border },
      }}
    >
      <Tabs.Screen name="index" options={{ title: "Call", tabBarIcon: tabIcon("call-outline", "call") }} />
      <Tabs.Screen name="recents" options={{ title: "Recents", tabBarIcon: tabIcon("time-outline", "time") }} />
      <Tabs.Screen
        name="voicemail"
        options={{
          title: "Voicemail",
          tabBarIcon: tabIcon("recording-outline", "recording"),
          tabBarBadge: missedSinceCall(recents) || undefined,
        }}
      />
    </Tabs>
  );
}
