import { StyleSheet, Text } from "react-native";
import { TapBox } from "@/screen-kit/tap-box";
import { font, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import type { SheetColumn } from "./sheet-model";

interface ColumnHeadingProps {
  column: SheetColumn;
  width?: number;
  /** Ticks every box left in the column, where that can be done at once. */
  onTickAll?: () => void;
}

/** What a column of the sheet is for, and how far it is. */
export function ColumnHeading({ column: { label, done, total }, width, onTickAll }: ColumnHeadingProps) {
  const { muted, success, text } = useTheme();
  const said = `${label}: ${done} of ${total} ticked`;
  return (
    <TapBox
      accessibilityLabel={onTickAll ? `${said}. Tap to tick every box left.` : said}
      {...(!onTickAll && { accessibilityRole: "header" })}
      onPress={onTickAll}
      style={[styles.heading, { width }]}
    >
      <Text numberOfLines={2} style={[styles.label, { color: text }]}>
        {label}
      </Text>
      <Text style={[font.caption, equalDigits, { color: done === total ? success : muted }]}>
        {`${done}/${total}${onTickAll ? " ▾" : ""}`}
      </Text>
    </TapBox>
  );
}

const styles = StyleSheet.create({
  heading: { alignItems: "center", justifyContent: "center", paddingHorizontal: 2 },
  label: { fontSize: 12, lineHeight: 14, fontWeight: "700", textAlign: "center" },
});
