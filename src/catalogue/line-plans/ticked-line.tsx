import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { type Palette, parts } from "@/screen-kit/theme-tokens";
import { TickMark } from "@/screen-kit/tick-mark";
import { useLines } from "@/screen-kit/use-lines";

interface TickedLineProps {
  name: string;
  on: boolean;
  /** A line that can't be ticked yet leads elsewhere. */
  leadsTo?: "tick" | "elsewhere";
  onPress?: () => void;
  /** `LineWords` under the name. */
  children?: ReactNode;
}

/** A line with a tick, and what is to become of it. */
export function TickedLine({ name, on, leadsTo = "tick", onPress, children }: TickedLineProps) {
  const { text } = useTheme();
  const limit = useLines();
  const role = leadsTo === "tick" ? ({ accessibilityRole: "checkbox", "aria-checked": on } as const) : {};
  return (
    <TapBox {...role} onPress={onPress} style={styles.line}>
      <TickMark on={on} size={TICK} />
      <View style={styles.words}>
        <Text numberOfLines={limit(2)} style={[font.body, styles.name, { color: text }]}>
          {name}
        </Text>
        {children}
      </View>
    </TapBox>
  );
}

interface LineWordsProps {
  text?: string;
  colour?: keyof Palette;
  bold?: boolean;
  /** How many lines it takes at most, where it may be cut. */
  most?: number;
}

/** A sentence about a line; nothing when it says nothing. */
export function LineWords({ colour = "muted", bold = false, most = 0, text }: LineWordsProps) {
  const theme = useTheme();
  const limit = useLines();
  if (!text) return null;
  return (
    <Text numberOfLines={limit(most)} style={[font.subhead, bold && styles.bold, { color: theme[colour] }]}>
      {text}
    </Text>
  );
}

const TICK = 24;

/** Where a line's words begin, for what stands under them. */
export const WORDS_LEFT = parts.row.paddingHorizontal + TICK + parts.row.gap;

const styles = StyleSheet.create({
  line: { ...parts.row, flexDirection: "row" },
  words: { flex: 1, gap: space.xs / 2 },
  name: { fontWeight: "500" },
  bold: { fontWeight: "600" },
});
