import { Children, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { space } from "./theme";

/** Two or three short fields in one row. */
export const SideBySide = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {Children.map(children, (field) => (field ? <View style={styles.field}>{field}</View> : null))}
  </View>
);

const styles = StyleSheet.create({
  // One label may take a line more than those beside it; the boxes stay in one row.
  row: { flexDirection: "row", alignItems: "flex-end", gap: space.sm },
  field: { flex: 1 },
});
