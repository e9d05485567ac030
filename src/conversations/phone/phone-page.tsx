import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { leavePhone } from "./leave-phone";

interface PhonePageProps {
  title?: string;
  children: ReactNode;
}

/** A tab of the phone under its header, which leads back to the app. */
export function PhonePage({ title, children }: PhonePageProps) {
  const theme = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { backgroundColor: theme.bg, paddingTop: top + 4 }]}>
      <View style={styles.header}>
        <TapArea accessibilityLabel="Back to Zovri" hitSlop={12} onPress={leavePhone} style={styles.back}>
          <Icon name="chevron-back" size={24} color={theme.primary} />
          <Text style={[font.headline, styles.app, { color: theme.primary }]}>Zovri</Text>
        </TapArea>
        {!!title && (
          <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
            {title}
          </Text>
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { paddingHorizontal: space.lg, paddingBottom: space.sm },
  back: { minHeight: 44, alignSelf: "flex-start", marginLeft: -space.sm, flexDirection: "row", alignItems: "center" },
  app: { fontWeight: "400" },
  title: { fontSize: 32, lineHeight: 40, fontWeight: "700" },
});
