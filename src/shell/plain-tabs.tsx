import { Tabs } from "expo-router/js-tabs";
import { useNavigationState } from "expo-router/react-navigation";
import type { PropsWithChildren } from "react";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ReadsOnScreen } from "@/app-frame/reading/reads-on-screen";
import type { IconName } from "@/platform/icon-name";
import { useTabBadge } from "@/screen-kit/badge";
import { Icon } from "@/screen-kit/icon";
import { CrashGuard } from "@/screen-kit/page/screen-crash";
import { useTheme } from "@/screen-kit/theme";

export interface TabEntry {
  /** The tab's folder in the route table. */
  name: string;
  title: string;
  icon: IconName;
  badge?: string;
}

interface PlainTabsProps {
  /** The tabs with a button, in the order of the bar. */
  shown: TabEntry[];
  /** The others: their addresses work, but the bar doesn't lead there. */
  hidden: TabEntry[];
}

export function PlainTabs({ shown, hidden }: PlainTabsProps) {
  const theme = useTheme();
  const tabBadge = useTabBadge();
  const { bottom } = useSafeAreaInsets();
  return (
    <Tabs
      screenOptions={{
        headerShown: false,
        tabBarActiveTintColor: theme.primary,
        tabBarInactiveTintColor: theme.muted,
        tabBarStyle: { height: 58 + bottom, paddingTop: 4, backgroundColor: theme.card, borderTopColor: theme.border },
        // Five names have to fit beside each other: larger, they would be cut.
        tabBarAllowFontScaling: false,
        tabBarLabelStyle: { fontSize: 12, fontWeight: "600" },
        tabBarBadgeStyle: tabBadge,
      }}
      screenLayout={({ route, children }) => (
        <TabReads tab={route.key}>
          <CrashGuard>{children}</CrashGuard>
        </TabReads>
      )}
    >
      {shown.map(({ name, title, icon, badge }) => (
        <Tabs.Screen
          key={name}
          name={name}
          options={{
            title,
            tabBarIcon: ({ color, size }) => <Icon name={icon} size={size} color={String(color)} />,
            tabBarBadge: badge,
            tabBarButtonTestID: `${title} tab`,
          }}
        />
      ))}
      {hidden.map(({ name, title }) => (
        <Tabs.Screen key={name} name={name} options={{ title, href: null }} />
      ))}
    </Tabs>
  );
}

/** Only the selected tab keeps its reads fresh, also while another screen covers the tabs. */
function TabReads({ tab, children }: PropsWithChildren<{ tab: string }>) {
  const isSelected = useNavigationState((state) => state.routes[state.index]?.key === tab);
  return <ReadsOnScreen value={isSelected}>{children}</ReadsOnScreen>;
}
