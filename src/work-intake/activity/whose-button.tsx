import { StyleSheet, Text } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";

interface WhoseButtonProps {
  words: string;
  /** It is another choice than the usual one. */
  isChosen: boolean;
  onPress: () => void;
}

/** Names whose activity shows, and opens the choice. */
export function WhoseButton({ words, isChosen, onPress }: WhoseButtonProps) {
  const theme = useTheme();
  const colour = isChosen ? theme.primary : theme.text;
  return (
    <TapBox
      accessibilityLabel={`Whose activity: ${words}`}
      onPress={onPress}
      style={[styles.pill, { borderColor: isChosen ? theme.primary : theme.border }]}
    >
      <Icon name="person-outline" size={16} color={colour} />
      <Text numberOfLines={1} style={[font.subhead, styles.words, { color: colour }]}>
        {words}
      </Text>
      <Icon name="chevron-down" size={14} color={colour} />
    </TapBox>
  );
}

const styles = StyleSheet.create({
  // Leaves room for the filters beside a long name.
  pill: {
    maxWidth: "48%",
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.pill,
  },
  words: { flexShrink: 1, fontWeight: "600" },
});
