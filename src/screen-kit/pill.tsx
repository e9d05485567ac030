import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "./icon";
import { font, radius, toneColours, useTheme, useTint } from "./theme";
import type { Tone } from "./theme-tokens";

interface PillProps {
  label: string;
  /** A colour from the data; else `tone` says it. */
  color?: string | null;
  tone?: Tone;
  icon?: IconName;
  /** For a pill that opens a choice. */
  chevron?: boolean;
  /** A spinner in the chevron's place, while the choice is being saved. */
  busy?: boolean;
  /** For what isn't there yet and can be added. */
  dashed?: boolean;
  /** Shows a long label to its end, where that is what the pill is for. */
  whole?: boolean;
}

/** A small coloured label. */
export function Pill({
  label,
  color,
  tone,
  icon,
  chevron = false,
  busy = false,
  dashed = false,
  whole = false,
}: PillProps) {
  const theme = useTheme();
  const tint = useTint();
  const { fg, bg } = color ? tint(color) : toneColours(theme, tone);
  return (
    <View style={styles.line}>
      <View style={[styles.capsule, dashed ? [styles.dashed, { borderColor: fg }] : { backgroundColor: bg }]}>
        {icon && <Icon name={icon} size={13} color={fg} />}
        <Text numberOfLines={whole ? 0 : 1} style={[font.footnote, styles.label, { color: fg }]}>
          {label}
        </Text>
        {chevron && !busy && <Icon name="chevron-down" size={13} color={fg} />}
        {busy && <ActivityIndicator size={13} color={fg} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Keeps the capsule as wide as its words wherever it stands, in a line or in a column.
  line: { flexDirection: "row", maxWidth: "100%" },
  capsule: {
    flexShrink: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    paddingHorizontal: 9,
    paddingVertical: 3,
    borderRadius: radius.pill,
  },
  dashed: { borderWidth: 1, borderStyle: "dashed" },
  label: { flexShrink: 1, fontWeight: "600" },
});
