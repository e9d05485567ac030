import { type ReactNode, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { font, radius, space, useTheme } from "./theme";
import { parts, thumbHigh } from "./theme-tokens";
import { useLines } from "./use-lines";

interface SectionProps {
  title?: string;
  /** Cuts a title that ends in somebody's own words, such as the name of a file. */
  oneLine?: boolean;
  /** A line under the heading. */
  note?: string;
  /** Stands at the right of the heading; as a rule a `TextAction`. */
  action?: ReactNode;
  /** Lets the heading fold the section away, and says how it starts. */
  fold?: "open" | "closed";
  /** Under this key the section stays as the user left it until the app is closed. */
  remember?: string;
  /** Leaves out the card. */
  plain?: boolean;
  children?: ReactNode;
}

/** A titled group of rows on one card. */
export function Section({ title, oneLine, note, action, fold, remember, plain = false, children }: SectionProps) {
  const theme = useTheme();
  const lines = useLines();
  const [folded, flip] = useFolded(fold, remember);
  const heading = (
    <Text
      accessibilityRole={fold ? undefined : "header"}
      numberOfLines={oneLine ? lines(1) : 0}
      style={[parts.sectionHeading, styles.title, { color: theme.text }]}
    >
      {title}
    </Text>
  );
  return (
    <View style={parts.section}>
      {!!(title || action) && (
        <View style={[styles.heading, oneLine && styles.oneLine]}>
          {fold ? (
            <TapArea accessibilityLabel={title} aria-expanded={!folded} onPress={flip} style={styles.fold}>
              {heading}
              <Icon name={folded ? "chevron-down" : "chevron-up"} size={16} color={theme.muted} />
            </TapArea>
          ) : (
            <View style={[styles.fold, oneLine && styles.cut]}>{heading}</View>
          )}
          {!folded && action}
        </View>
      )}
      {!folded && !!note && <Text style={[font.footnote, styles.note, { color: theme.muted }]}>{note}</Text>}
      {!folded &&
        (plain ? (
          children
        ) : (
          <View style={[styles.card, { backgroundColor: theme.card, borderColor: theme.border }]}>{children}</View>
        ))}
    </View>
  );
}

/** Whether each remembered section is folded. Lasts as long as the app runs. */
const foldedByKey = new Map<string, boolean>();

function useFolded(fold: SectionProps["fold"], remember: string | undefined) {
  const [folded, setFolded] = useState(
    () => (remember !== undefined ? foldedByKey.get(remember) : undefined) ?? fold === "closed",
  );
  const flip = () => {
    setFolded(!folded);
    if (remember !== undefined) foldedByKey.set(remember, !folded);
  };
  // Without `fold` there is no way to open the section, whatever is remembered.
  return [!!fold && folded, flip] as const;
}

const styles = StyleSheet.create({
  // An action that doesn't fit beside the title gets a line of its own.
  heading: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.md,
    rowGap: space.sm,
    paddingHorizontal: space.xs,
  },
  oneLine: { flexWrap: "nowrap" },
  cut: { flexBasis: 0 },
  fold: {
    ...thumbHigh(parts.sectionHeading.lineHeight),
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
  },
  title: { flexShrink: 1 },
  note: { paddingHorizontal: space.xs },
  card: { borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.lg, overflow: "hidden" },
});
