import { StyleSheet, Text, View } from "react-native";
import type { GuideStep } from "@/records/guides";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { runningTime } from "@/screen-kit/words";

interface StepRowProps {
  step: GuideStep;
  number: number;
  /** It is the one that the film or the walk is at. */
  lit: boolean;
  /** A tap plays the film from there. */
  plays: boolean;
  onPress?: () => void;
}

export function StepRow({ step: { title, body, at }, number, lit, plays, onPress }: StepRowProps) {
  const theme = useTheme();
  return (
    <View style={lit && { backgroundColor: theme.primarySoft }}>
      <TapBox
        accessibilityLabel={`Step ${number}, ${title}${plays ? ", plays the film from here" : ""}`}
        aria-selected={lit}
        onPress={onPress}
        style={[styles.row, lit && styles.clear]}
      >
        <View style={[styles.disc, { backgroundColor: lit ? theme.primaryFill : theme.input }]}>
          <Text
            maxFontSizeMultiplier={1.2}
            style={[font.footnote, styles.bold, { color: lit ? theme.primaryText : theme.muted }]}
          >
            {number}
          </Text>
        </View>
        <View style={styles.words}>
          <View style={styles.heading}>
            <Text style={[font.body, styles.title, { color: theme.text }]}>{title}</Text>
            {plays && at !== undefined && (
              <View style={styles.time}>
                <Icon name="play" size={12} color={theme.primary} />
                <Text style={[font.footnote, equalDigits, { color: theme.primary }]}>{runningTime(at)}</Text>
              </View>
            )}
          </View>
          {!!body && <Text style={[font.subhead, { color: theme.muted }]}>{body}</Text>}
        </View>
      </TapBox>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.md, paddingHorizontal: space.lg, paddingVertical: space.md },
  clear: { backgroundColor: "transparent" },
  disc: { width: 26, height: 26, alignItems: "center", justifyContent: "center", borderRadius: radius.pill },
  words: { flex: 1, gap: 2 },
  heading: { flexDirection: "row", alignItems: "center", gap: space.sm },
  title: { flex: 1, fontWeight: "700" },
  time: { flexDirection: "row", alignItems: "center", gap: 3 },
  bold: { fontWeight: "700" },
});
