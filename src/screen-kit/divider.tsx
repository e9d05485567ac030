import { StyleSheet, View } from "react-native";
import { space, useTheme } from "./theme";

/** A hairline between rows, starting where their words begin. */
export function Divider({ inset = space.lg }: { inset?: number }) {
  const theme = useTheme();
  return <View style={{ height: StyleSheet.hairlineWidth, marginLeft: inset, backgroundColor: theme.border }} />;
}
