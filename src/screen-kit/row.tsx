import type { ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { useTextSize } from "@/platform/use-text-size";
import { joined } from "@/words/joined";
import { FlowingText } from "./flowing-text";
import { Icon } from "./icon";
import { type LongPress, TapBox } from "./tap-box";
import { font, useTheme, useTint } from "./theme";
import { equalDigits, parts } from "./theme-tokens";
import { useLines } from "./use-lines";

interface RowProps extends Pick<ViewProps, "accessibilityRole" | "aria-checked" | "aria-expanded"> {
  title: string;
  /** Said in its place to those who can't see what the row stands under. */
  spokenTitle?: string;
  subtitle?: string;
  /** Ends the subtitle, and stays whole where the rest is cut: an amount. Where there is room it takes a line of its own. */
  subtitleEnd?: string;
  /** A third, smaller line. */
  meta?: string;
  /** Short words at the right: a count, an amount, a date. */
  detail?: string;
  left?: ReactNode;
  right?: ReactNode;
  /** Says what `right` shows, for those who can't see it. */
  rightLabel?: string;
  onPress?: () => void;
  onLongPress?: LongPress;
  onPressOut?: () => void;
  disabled?: boolean;
  /** Names the long press: "Move to folder". */
  holdLabel?: string;
  chevron?: boolean;
  bold?: boolean;
  /**
   * Shows long words to their end, where they are what the row is for; or those of the subtitle alone, or all but it.
   * What stands at the right goes under them where it would leave them too little room.
   */
  whole?: boolean | "subtitle" | "names";
}

/** One line of a list or a section. */
export function Row({
  title,
  spokenTitle = title,
  subtitle,
  subtitleEnd,
  meta,
  detail,
  left,
  right,
  rightLabel,
  onPress,
  chevron = !!onPress,
  bold = false,
  whole = false,
  ...press
}: RowProps) {
  const theme = useTheme();
  const textSize = useTextSize();
  const lines = useLines();
  const underTitle = joined([subtitle, subtitleEnd]);
  const endsApart = !!subtitle && !!subtitleEnd;
  const subtitleLines = whole && whole !== "names" ? 0 : lines(meta ? 1 : 2);
  const isOneLine = subtitleLines === 1;
  return (
    <TapBox
      accessibilityLabel={joined([spokenTitle, underTitle, meta, detail, rightLabel], ", ")}
      onPress={onPress}
      {...press}
      style={styles.row}
    >
      {left}
      <View style={[styles.body, !!whole && styles.wraps]}>
        {/* With large text, three kinds of words would take too many lines beside what stands at the right. */}
        <View style={[styles.words, !!whole && (meta ? { flexBasis: Math.min(150 * textSize, 190) } : styles.wide)]}>
          <FlowingText
            numberOfLines={whole === true || whole === "names" ? 0 : lines(2)}
            style={[font.body, { color: theme.text, fontWeight: bold ? "700" : "500" }]}
          >
            {title}
          </FlowingText>
          {!!underTitle && (
            <View style={[styles.subtitle, isOneLine && styles.oneLine]}>
              <FlowingText
                numberOfLines={subtitleLines}
                style={[font.subhead, styles.cut, !endsApart && styles.alone, { color: theme.muted }]}
              >
                {endsApart ? `${subtitle}${isOneLine ? "" : " ·"}` : underTitle}
              </FlowingText>
              {endsApart && (
                <FlowingText style={[font.subhead, isOneLine && styles.uncut, { color: theme.muted }]}>
                  {isOneLine ? `· ${subtitleEnd}` : subtitleEnd}
                </FlowingText>
              )}
            </View>
          )}
          {!!meta && (
            <FlowingText numberOfLines={whole ? 0 : lines(1)} style={[font.footnote, { color: theme.muted }]}>
              {meta}
            </FlowingText>
          )}
        </View>
        {!!detail && (
          <FlowingText style={[font.footnote, equalDigits, styles.detail, { color: theme.muted }]}>
            {detail}
          </FlowingText>
        )}
        {!!right && <View style={styles.right}>{right}</View>}
      </View>
      {chevron && <Icon name="chevron-forward" size={parts.chevron.glyph} color={theme.faint} />}
    </TapBox>
  );
}

/** The tinted square at the left of a row. */
export function RowIcon({ icon, color }: { icon: IconName; color?: string }) {
  const theme = useTheme();
  const tint = useTint();
  const { fg, bg } = color ? tint(color) : { fg: theme.primary, bg: theme.primarySoft };
  return (
    <View style={[styles.icon, { backgroundColor: bg }]}>
      <Icon name={icon} size={parts.rowIcon.glyph} color={fg} />
    </View>
  );
}

const { side, radius } = parts.rowIcon;

const styles = StyleSheet.create({
  row: { ...parts.row, flexDirection: "row", alignItems: "center" },
  body: { flex: 1, flexDirection: "row", alignItems: "center", columnGap: parts.row.gap },
  wraps: { flexWrap: "wrap", justifyContent: "flex-end", rowGap: 4 },
  // However much stands at the right, the title keeps its room.
  words: { flex: 1, minWidth: "33%", gap: 1 },
  wide: { flexBasis: "50%" },
  subtitle: { flexDirection: "row", flexWrap: "wrap", columnGap: 4 },
  oneLine: { flexWrap: "nowrap" },
  uncut: { flexShrink: 0 },
  // In a browser a long word, such as an e-mail address, would else run over what stands at the right.
  cut: { flexShrink: 1, minWidth: 0 },
  // Where the last line is cut, its "…" has room behind the words.
  alone: { flexGrow: 1 },
  detail: { flexShrink: 1, textAlign: "right" },
  right: { flexShrink: 1 },
  icon: { width: side, height: side, borderRadius: radius, alignItems: "center", justifyContent: "center" },
});
