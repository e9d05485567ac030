import { StyleSheet, Text, View } from "react-native";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Pill } from "@/screen-kit/pill";
import { TapBox } from "@/screen-kit/tap-box";
import { font, useTheme } from "@/screen-kit/theme";
import { keepsWidth, parts } from "@/screen-kit/theme-tokens";
import { joined } from "@/words/joined";
import { useHandOver } from "./widget-fit";

interface PillRowProps {
  title?: string;
  subtitle: string;
  /** How far it is. */
  pill?: { label: string; color?: string };
  onPress: () => void;
}

/** A row whose pill goes below the words where it would leave them too little room. */
export function PillRow({ title = "No name yet", subtitle, pill, onPress }: PillRowProps) {
  const { text, muted } = useTheme();
  return (
    <TapBox
      accessibilityLabel={joined([title, subtitle, pill?.label], ", ")}
      onPress={onPress}
      {...useHandOver()}
      style={styles.row}
    >
      <View style={styles.words}>
        <Text numberOfLines={2} style={[font.body, styles.title, { color: text }]}>
          {title}
        </Text>
        {!!subtitle && <FlowingText style={[font.subhead, { color: muted }]}>{subtitle}</FlowingText>}
      </View>
      {pill && <Pill label={pill.label} color={pill.color} />}
    </TapBox>
  );
}

const styles = StyleSheet.create({
  row: { ...parts.row, rowGap: 6, flexDirection: "row", flexWrap: "wrap", alignItems: "center" },
  words: { ...keepsWidth(170), gap: 1 },
  title: { fontWeight: "500" },
});
