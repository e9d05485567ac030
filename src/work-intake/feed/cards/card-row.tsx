import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Icon } from "@/screen-kit/icon";
import { font, space, useTheme } from "@/screen-kit/theme";

interface CardRowProps {
  icon: IconName;
  color: string;
  title: string;
  detail?: string;
  /** Its buttons. */
  children?: ReactNode;
}

/** One thing that waits, on a card that may hold several. */
export function CardRow({ icon, color, title, detail, children }: CardRowProps) {
  const theme = useTheme();
  return (
    <View style={styles.row}>
      <Icon name={icon} size={20} color={color} />
      <View style={styles.words}>
        <Text style={[font.callout, styles.title, { color: theme.text }]}>{title}</Text>
        {!!detail && (
          <FlowingText numberOfLines={2} style={[font.subhead, { color: theme.muted }]}>
            {detail}
          </FlowingText>
        )}
        <View style={styles.buttons}>{children}</View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.md },
  words: { flex: 1, gap: 2 },
  title: { fontWeight: "600" },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: space.sm, marginTop: space.sm },
});
