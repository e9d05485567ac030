/*
 * Draws the heading above a group of lines, with its name, the number of lines and, if there is
 * one, a total. Given a menu, the whole heading is a button that shows a spinner and can't be
 * pressed again until the menu's work is done. Without one it is announced as a plain header.
 */
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { counted } from "@/words/counted";

interface GroupHeadingProps {
  heading: string;
  /** How many lines stand under it. */
  lines: number;
  /**
   * Already in words. Nothing is drawn for it when it is missing or empty.
   */
  total?: string;
  /** Missing for those who may not change the group. */
  onMenu?: () => Promise<void>;
}

export function GroupHeading({ heading, lines, total, onMenu }: GroupHeadingProps) {
  const { bg, muted, text } = useTheme();
  // The hook has to run on each render, with or without a menu, so the call inside is optional.
  // The heading gets no press handler when there is no menu.
  const { run, busy } = useAction(() => onMenu?.());
  // Spoken in the label only along with the menu, as in "Shopfront, 1 line, change group", but
  // always shown beside the name.
  const count = counted(lines, "line");
  return (
    <TapBox
      accessibilityLabel={onMenu ? `${heading}, ${count}, change group` : heading}
      {...(!onMenu && { accessibilityRole: "header" })}
      aria-busy={busy}
      disabled={busy}
      onPress={onMenu && run}
      style={[styles.heading, !onMenu && styles.toTheEdge, { backgroundColor: bg }]}
    >
      <Text style={[font.callout, styles.name, { color: text }]}>
        {heading}
        <Text style={[font.footnote, styles.count, { color: muted }]}>{`   ${count}`}</Text>
      </Text>
      {!!total && <Text style={[font.callout, equalDigits, styles.total, { color: text }]}>{total}</Text>}
      {onMenu && (
        <View style={styles.menu}>
          {busy ? (
            <ActivityIndicator size={20} color={muted} />
          ) : (
            <Icon name="ellipsis-horizontal" size={20} color={muted} />
          )}
        </View>
      )}
    </TapBox>
  );
}

const styles = StyleSheet.create({
  heading: {
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    paddingLeft: space.lg,
    paddingVertical: space.sm,
  },
  // Without a menu beside it.
  toTheEdge: { paddingRight: space.lg },
  name: { flex: 1, fontWeight: "700" },
  count: { fontWeight: "400" },
  total: { fontWeight: "600" },
  menu: { width: 48, alignItems: "center" },
});
