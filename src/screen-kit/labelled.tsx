import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { font, radius, space, useTheme } from "./theme";

interface LabelledProps {
  label?: string;
  /** For the field's `accessibilityLabelledBy`. */
  labelId?: string;
  hint?: string;
  children: ReactNode;
}

/** A label above a field and a hint below it. */
export function Labelled({ label, labelId, hint, children }: LabelledProps) {
  const theme = useTheme();
  return (
    <View style={styles.block}>
      {!!label && (
        <Text nativeID={labelId} style={[font.footnote, styles.label, { color: theme.muted }]}>
          {label}
        </Text>
      )}
      {children}
      {!!hint && <Text style={[font.footnote, styles.hint, { color: theme.muted }]}>{hint}</Text>}
    </View>
  );
}

/** What all fields look like. */
export const fieldBox = {
  minHeight: 48,
  paddingHorizontal: space.md,
  paddingVertical: 11,
  borderWidth: 1,
  borderRadius: radius.md,
};

const styles = StyleSheet.create({
  block: { gap: 6 },
  // In line with the headings. Three fields side by side leave no room to make it narrower.
  label: { fontWeight: "600", marginLeft: space.xs, marginRight: -space.xs },
  hint: { paddingHorizontal: space.xs },
});
