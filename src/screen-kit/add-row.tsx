import { StyleSheet, Text, View } from "react-native";
import { joined } from "@/words/joined";
import { FlowingText } from "./flowing-text";
import { Icon } from "./icon";
import { TapBox } from "./tap-box";
import { font, space, useTheme } from "./theme";

interface AddRowProps {
  title: string;
  subtitle?: string;
  /** Said in place of the words. */
  spoken?: string;
  onPress: () => void;
}

/** Stands among the rows of a card and adds another, or fills in what is missing there. */
export function AddRow({ title, subtitle, spoken, onPress }: AddRowProps) {
  const { muted, primary } = useTheme();
  return (
    <TapBox accessibilityLabel={spoken ?? joined([title, subtitle], ", ")} onPress={onPress} style={styles.row}>
      <Icon name="add-circle-outline" size={18} color={primary} />
      <View style={styles.words}>
        <Text style={[font.callout, styles.title, { color: primary }]}>{title}</Text>
        {!!subtitle && <FlowingText style={[font.footnote, { color: muted }]}>{subtitle}</FlowingText>}
      </View>
    </TapBox>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 50,
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    paddingHorizontal: space.lg,
    paddingVertical: 10,
  },
  words: { flex: 1, gap: 1 },
  title: { fontWeight: "500" },
});
