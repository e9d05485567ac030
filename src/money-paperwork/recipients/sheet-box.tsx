import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { joined } from "@/words/joined";

/** A titled box within the sheet. */
export function SheetBox({ title, children }: { title: string; children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={styles.group}>
      <Text accessibilityRole="header" style={[font.footnote, styles.title, { color: theme.muted }]}>
        {title}
      </Text>
      <View style={[styles.box, { backgroundColor: theme.card, borderColor: theme.border }]}>{children}</View>
    </View>
  );
}

interface SheetLineProps {
  icon?: IconName;
  title: string;
  words?: string;
  /** Short words at the right. */
  end?: string;
  chosen?: boolean;
  onPress?: () => void;
}

/** One line of such a box. */
export function SheetLine({ icon, title, words, end, chosen = false, onPress }: SheetLineProps) {
  const theme = useTheme();
  return (
    <TapBox
      accessibilityLabel={joined([title, words, end], ", ")}
      aria-selected={chosen}
      onPress={onPress}
      style={styles.line}
    >
      {icon && <Icon name={icon} size={20} color={theme.muted} />}
      <View style={styles.words}>
        <Text style={[font.callout, { color: theme.text }]}>{title}</Text>
        {!!words && <Text style={[font.footnote, { color: theme.muted }]}>{words}</Text>}
      </View>
      {!!end && <Text style={[font.footnote, { color: onPress ? theme.primary : theme.muted }]}>{end}</Text>}
      {chosen && <Icon name="checkmark" size={18} color={theme.primary} />}
    </TapBox>
  );
}

const styles = StyleSheet.create({
  group: { gap: 6 },
  // In line with the labels of the fields below.
  title: { fontWeight: "600", paddingHorizontal: space.xs },
  box: { borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.md, overflow: "hidden" },
  line: parts.line,
  words: { flex: 1 },
});
