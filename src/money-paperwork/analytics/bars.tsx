import { useState } from "react";
import { type AccessibilityActionEvent, Pressable, StyleSheet, Text, View } from "react-native";
import { font, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { barHeights, type ChartBar, labelStep, PLOT } from "./bar-sizes";

/** Draws what the bars are set beside. */
export const BEFORE = "#F59E0B";

interface BarsProps {
  bars: readonly ChartBar[];
  format: (value: number) => string;
  /** Looks closer at one, by its place. */
  onOpen?: (index: number) => void;
  /** What one bar stands for: "month". */
  openWord?: string;
}

const STEPS = [{ name: "increment" }, { name: "decrement" }, { name: "activate" }];

/** A chart of bars: a tap tells a bar's figure, another one opens it. */
export function Bars({ bars, format, onOpen, openWord = "time" }: BarsProps) {
  const theme = useTheme();
  const [width, setWidth] = useState(0);
  const [selected, setSelected] = useState<number>();
  const heights = barHeights(bars);
  const step = labelStep(bars, width);
  const tap = (index: number) => (index === selected ? onOpen?.(index) : setSelected(index));
  const move = ({ nativeEvent: { actionName } }: AccessibilityActionEvent) => {
    if (actionName === "activate") return selected === undefined ? undefined : onOpen?.(selected);
    const next = selected === undefined ? 0 : selected + (actionName === "increment" ? 1 : -1);
    if (bars[next]) setSelected(next);
  };
  const bar = selected === undefined ? undefined : bars[selected];
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={bars.map(({ title, value }) => `${title}: ${format(value)}`).join(". ")}
      accessibilityValue={bar && { text: `${bar.title}: ${format(bar.value)}` }}
      accessibilityActions={STEPS}
      onAccessibilityAction={move}
    >
      <View style={styles.said}>
        {bar ? (
          <>
            <Text style={[font.footnote, { color: theme.muted }]}>{bar.title}</Text>
            <Text style={[font.headline, equalDigits, { color: theme.text }]}>
              {format(bar.value)}
              {bar.before !== undefined && (
                <Text style={[font.footnote, { color: theme.muted }]}>{`   ${format(bar.before)} before`}</Text>
              )}
            </Text>
          </>
        ) : (
          <Text style={[font.footnote, { color: theme.muted }]}>
            {onOpen
              ? `Tap a bar for its figure, and again to look at just that ${openWord}.`
              : "Tap a bar for its figure."}
          </Text>
        )}
      </View>
      <View
        importantForAccessibility="no-hide-descendants"
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={[styles.plot, { borderColor: theme.border }]}
      >
        {bars.map(({ key, value, before }, index) => (
          <Pressable
            key={key}
            onPress={() => tap(index)}
            style={[styles.slot, bar && index !== selected && styles.beside]}
          >
            <View style={[styles.bar, { height: heights.bar(value), backgroundColor: theme.primaryFill }]} />
            {before !== undefined && <View style={[styles.before, { bottom: heights.mark(before) }]} />}
          </Pressable>
        ))}
      </View>
      <View style={styles.labels}>
        {bars.map(({ key, label }, index) => (
          <View key={key} style={styles.label}>
            {index % step === 0 && (
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={1}
                style={[styles.words, { color: theme.muted, width: (width / bars.length) * step }]}
              >
                {label}
              </Text>
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  said: { minHeight: 44, justifyContent: "center" },
  plot: { height: PLOT + 1, flexDirection: "row", borderBottomWidth: 1 },
  slot: { flex: 1, alignItems: "center", justifyContent: "flex-end" },
  beside: { opacity: 0.45 },
  bar: { width: "60%", maxWidth: 26, borderTopLeftRadius: 4, borderTopRightRadius: 4 },
  before: { position: "absolute", width: "70%", height: 2, backgroundColor: BEFORE },
  labels: { flexDirection: "row", height: 18, overflow: "hidden" },
  label: { flex: 1, alignItems: "center" },
  words: { fontSize: 11, lineHeight: 18, textAlign: "center" },
});
