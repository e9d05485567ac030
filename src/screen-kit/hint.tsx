import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { FlowingText } from "./flowing-text";
import { font, space, useTheme } from "./theme";

interface HintProps {
  /** For a last word at the foot of a page. */
  centred?: boolean;
  children: ReactNode;
}

/** A small note under a control. */
export function Hint({ centred = false, children }: HintProps) {
  const theme = useTheme();
  return (
    <FlowingText style={[font.footnote, styles.hint, centred && styles.centred, { color: theme.muted }]}>
      {children}
    </FlowingText>
  );
}

const styles = StyleSheet.create({ hint: { paddingHorizontal: space.xs }, centred: { textAlign: "center" } });
