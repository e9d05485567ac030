import type { NativeStackHeaderProps } from "expo-router";
import { getHeaderTitle, Header } from "expo-router/react-navigation";
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { radius, space, useTheme } from "@/screen-kit/theme";

interface SheetTopProps extends NativeStackHeaderProps {
  style?: StyleProp<ViewStyle>;
  /** The sheet's handle. */
  children: ReactNode;
}

/** A sheet's handle and title: the phone draws neither. */
export function SheetTop({ options, route, style, children }: SheetTopProps) {
  const { card } = useTheme();
  return (
    <View style={[styles.top, { backgroundColor: card }, style]}>
      {children}
      <Header title={getHeaderTitle(options, route.name)} {...options} headerStatusBarHeight={0} />
    </View>
  );
}

export function SheetHandle() {
  const { faint } = useTheme();
  return (
    <View style={styles.handle}>
      <View style={[styles.grabber, { backgroundColor: faint }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  top: { borderTopLeftRadius: radius.lg, borderTopRightRadius: radius.lg, overflow: "hidden" },
  handle: { alignItems: "center", paddingTop: space.sm },
  grabber: { width: 36, height: 5, borderRadius: radius.pill },
});
