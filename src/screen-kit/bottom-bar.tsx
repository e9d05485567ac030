import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { space, useTheme } from "./theme";

/** Stands under what scrolls, with the buttons that go for all of it. */
export function BottomBar({ children }: { children: ReactNode }) {
  const { card, border } = useTheme();
  return <View style={[styles.bar, { backgroundColor: card, borderColor: border }]}>{children}</View>;
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: space.lg, paddingVertical: space.md, borderTopWidth: StyleSheet.hairlineWidth },
});
