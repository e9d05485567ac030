import { StyleSheet, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { joined } from "@/words/joined";
import { FlowingText } from "./flowing-text";
import { Icon } from "./icon";
import { font, useTheme } from "./theme";

interface MetaProps {
  /** Small facts; empty ones are left out. */
  parts: (string | null | undefined | false)[];
  lines?: number;
  icon?: IconName;
}

/** A muted line of small facts: "Draft · 3 lines · due Friday". */
export function Meta({ parts, lines = 1, icon }: MetaProps) {
  const theme = useTheme();
  const words = joined(parts);
  if (!words) return null;
  return (
    <View style={styles.meta}>
      {icon && <Icon name={icon} size={14} color={theme.muted} />}
      <FlowingText numberOfLines={lines} style={[font.subhead, styles.words, { color: theme.muted }]}>
        {words}
      </FlowingText>
    </View>
  );
}

const styles = StyleSheet.create({
  meta: { flexDirection: "row", alignItems: "center", gap: 5 },
  words: { flexShrink: 1 },
});
