/*
 * Draws the row with the way back and, under it, an optional large title. Pressing back runs
 * leavePhone, which goes to the previous screen if there is one and otherwise opens the app's
 * start in its place.
 */
import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { leavePhone } from "./leave-phone";

export interface PhoneHeaderProps {
  /**
   * Left out where the page has a heading of its own, as the call tab does; nothing is drawn for
   * it then.
   */
  title?: string;
  /** Stands across from the way back. */
  right?: ReactNode;
}

/** The top of each tab of the phone, which leads back to the app. */
export function PhoneHeader({ title, right }: PhoneHeaderProps) {
  const theme = useTheme();
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <TapArea accessibilityLabel="Back to Zovri" hitSlop={12} onPress={leavePhone} style={styles.back}>
          <Icon name="chevron-back" size={24} color={theme.primary} />
          <Text style={[font.headline, styles.app, { color: theme.primary }]}>Zovri</Text>
        </TapArea>
        {right}
      </View>
      {!!title && (
        <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
          {title}
        </Text>
      )}
    </View>
  );
}

/**
 * The negative margin of back undoes part of the header's side padding, so the chevron sits nearer
 * to the screen's edge.
 */
const styles = StyleSheet.create({
  header: { paddingHorizontal: space.lg, paddingBottom: space.sm },
  row: { minHeight: 44, flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  back: { minHeight: 44, marginLeft: -space.sm, flexDirection: "row", alignItems: "center" },
  app: { fontWeight: "400" },
  title: { fontSize: 32, lineHeight: 40, fontWeight: "700" },
});
