import { StyleSheet, Text, View } from "react-native";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { levelWords, type SupplyLevel } from "./machine-states";

/** How full a machine's inks and containers are. */
export function SupplyBars({ levels, big }: { levels: readonly SupplyLevel[]; big: boolean }) {
  const { border } = useTheme();
  const firstWaste = levels.find(({ waste }) => waste);
  return (
    <View accessible accessibilityLabel={`Ink levels: ${levels.map(levelWords).join(", ")}`} style={styles.bars}>
      {levels.map((level) => (
        <View key={`${level.waste ? "waste" : "ink"} ${level.name}`} style={styles.group}>
          {level === firstWaste && level !== levels[0] && (
            <View style={[styles.divider, { backgroundColor: border }]} />
          )}
          <SupplyBar level={level} big={big} />
        </View>
      ))}
    </View>
  );
}

function SupplyBar({ level, big }: { level: SupplyLevel; big: boolean }) {
  const theme = useTheme();
  const { name, percent, state, colour, pale, lowAt } = level;
  const alarm = { ok: undefined, low: theme.warning, empty: theme.danger }[state];
  return (
    <View style={big ? styles.bigBar : styles.bar}>
      <Text maxFontSizeMultiplier={1.2} style={[font.caption, equalDigits, { color: alarm ?? theme.muted }]}>
        {Math.round(percent)}
      </Text>
      <View
        style={[
          styles.column,
          { height: big ? 64 : 40, borderColor: alarm ?? theme.faint },
          alarm ? styles.alarmed : undefined,
        ]}
      >
        <View
          style={[
            styles.fill,
            { height: `${Math.min(100, Math.max(3, percent))}%`, backgroundColor: colour },
            pale && { borderTopWidth: StyleSheet.hairlineWidth, borderColor: MARK },
          ]}
        />
        <View style={[styles.lowLine, { bottom: `${lowAt}%` }]} />
      </View>
      {big && (
        <Text numberOfLines={2} maxFontSizeMultiplier={1.2} style={[font.caption, styles.name, { color: theme.muted }]}>
          {name}
        </Text>
      )}
    </View>
  );
}

/** Behind the inks: black and white ones show on it, in either scheme. */
const GLASS = "#B6C2D1";
const MARK = "#475569";

const styles = StyleSheet.create({
  bars: { flexDirection: "row", flexWrap: "wrap", gap: space.sm, rowGap: space.md },
  group: { flexDirection: "row", gap: space.sm },
  divider: { width: 1, marginVertical: space.xs },
  bar: { width: 26, alignItems: "center", gap: 2 },
  // As wide as its name, so that no word is broken.
  bigBar: { minWidth: 44, maxWidth: 110, alignItems: "center", gap: 2 },
  column: {
    width: 22,
    justifyContent: "flex-end",
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.sm,
    overflow: "hidden",
    backgroundColor: GLASS,
  },
  alarmed: { borderWidth: 2 },
  fill: { width: "100%" },
  lowLine: { position: "absolute", left: 0, right: 0, height: 1, backgroundColor: MARK },
  name: { textAlign: "center" },
});
