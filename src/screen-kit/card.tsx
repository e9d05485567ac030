import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { type LongPress, TapBox } from "./tap-box";
import { radius, space, useTheme } from "./theme";

interface CardProps {
  children: ReactNode;
  onPress?: () => void;
  onLongPress?: LongPress;
  accessibilityLabel?: string;
  /** A colour down the left side: a stage, a status. */
  edge?: string;
  style?: StyleProp<ViewStyle>;
}

/** A box for whatever doesn't fit into rows. */
export function Card({ edge, style, ...box }: CardProps) {
  const theme = useTheme();
  return (
    <TapBox
      {...box}
      style={[
        styles.card,
        { borderColor: theme.border },
        !!edge && { borderLeftWidth: 4, borderLeftColor: edge },
        style,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  card: {
    padding: space.lg,
    gap: space.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.lg,
    overflow: "hidden",
  },
});
