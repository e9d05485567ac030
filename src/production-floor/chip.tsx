/*
 * Draws one pill-shaped choice with a label and, where given, an icon. It keeps no state: the
 * caller holds `on` and changes it in answer to `onPress`, so a chip whose caller does nothing
 * stays as it was.
 */
import { StyleSheet, Text } from "react-native";
import { Icon, type IconName } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, useTheme } from "@/screen-kit/theme";

interface ChipProps {
  label: string;
  on: boolean;
  icon?: IconName;
  onPress: () => void;
}

/** A choice that is on or off, in a row of them. */
export function Chip({ label, on, icon, onPress }: ChipProps) {
  const theme = useTheme();
  // Words and icon share this ink, which must change together with the fill below: `primaryText`
  // is meant to be read on `primaryFill`, not on the bare page.
  const ink = on ? theme.primaryText : theme.text;
  return (
    <TapBox
      accessibilityLabel={label}
      aria-selected={on}
      onPress={onPress}
      style={[
        styles.chip,
        { borderColor: theme.border },
        on && { backgroundColor: theme.primaryFill, borderColor: theme.primaryFill },
      ]}
    >
      <Text numberOfLines={1} style={[font.subhead, styles.words, { color: ink }]}>
        {label}
      </Text>
      {icon && <Icon name={icon} size={16} color={ink} />}
    </TapBox>
  );
}

const styles = StyleSheet.create({
  chip: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.pill,
  },
  words: { flexShrink: 1, maxWidth: 240, fontWeight: "600" },
});
