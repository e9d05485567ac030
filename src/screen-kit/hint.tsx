import type { ReactNode } from "react";
import { Text } from "react-native";
import { font, space, useTheme } from "./theme";

/** A small note under a control. */
export function Hint({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return <Text style={[font.footnote, { color: theme.muted, paddingHorizontal: space.xs }]}>{children}</Text>;
}
