import { type StyleProp, Text, type TextStyle } from "react-native";
import { font, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";

/** One choice of `Segments`, `SegmentedControl` or `Tabs`. */
export interface Option<Key extends string = string> {
  key: Key;
  label: string;
  /** Stands beside the label unless it is 0. */
  count?: number;
}

export interface OptionsProps<Key extends string> {
  options: readonly Option<Key>[];
  /** The selected key. */
  value: string;
  onChange: (key: Key) => void;
}

export const optionSaid = ({ label, count }: Option) => (count ? `${label}, ${count}` : label);

export function OptionCount({ count, style }: { count?: number; style?: StyleProp<TextStyle> }) {
  const theme = useTheme();
  if (!count) return null;
  return <Text style={[font.footnote, equalDigits, { color: theme.muted }, style]}>{count}</Text>;
}
