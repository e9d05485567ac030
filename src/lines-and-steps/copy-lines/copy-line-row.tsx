import { StyleSheet, Text, View } from "react-native";
import type { LineToCopy } from "@/records/line-plans";
import { isSided, SIDED_WORDS } from "@/records/lines";
import { FlowingText } from "@/screen-kit/flowing-text";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits, parts } from "@/screen-kit/theme-tokens";
import { TickMark } from "@/screen-kit/tick-mark";
import { useLines } from "@/screen-kit/use-lines";
import { money, size } from "@/screen-kit/words";
import { counted, inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

interface CopyLineRowProps {
  line: LineToCopy;
  isTicked: boolean;
  onPress: () => void;
}

/** One line of another job, ticked when it is to be copied. */
export function CopyLineRow({ line, isTicked, onPress }: CopyLineRowProps) {
  const { muted, text } = useTheme();
  const limit = useLines();
  const { code, name, steps, total } = line;
  const about = aboutLine(line);
  return (
    <TapBox
      accessibilityLabel={`Copy ${name}`}
      accessibilityRole="checkbox"
      aria-checked={isTicked}
      onPress={onPress}
      style={[styles.row, !isTicked && styles.unticked]}
    >
      <TickMark on={isTicked} shape="square" size={24} />
      <View style={styles.words}>
        <View style={styles.first}>
          <Text numberOfLines={limit(2)} style={[font.body, styles.name, { color: text }]}>
            {!!code && <Text style={{ color: muted }}>{`${code}  `}</Text>}
            {name}
          </Text>
          <Text style={[font.body, equalDigits, { color: text }]}>{money(total, true)}</Text>
        </View>
        {!!about && <FlowingText style={[font.subhead, { color: muted }]}>{about}</FlowingText>}
        {steps.length > 0 && (
          <FlowingText numberOfLines={limit(2)} style={[font.footnote, { color: muted }]}>
            {steps.join(" → ")}
          </FlowingText>
        )}
      </View>
    </TapBox>
  );
}

/** "×4 · 900 × 600 mm · ACM 3mm · Single sided · 2 parts · in Bar". */
export function aboutLine({ quantity, width_mm, height_mm, material, sided, parts, group }: LineToCopy): string {
  return joined([
    quantity && `×${inDigits(quantity)}`,
    size(width_mm, height_mm),
    material,
    isSided(sided) && SIDED_WORDS[sided],
    parts && counted(parts, "part"),
    group && `in ${group}`,
  ]);
}

const styles = StyleSheet.create({
  row: { ...parts.row, flexDirection: "row", alignItems: "center" },
  unticked: { opacity: 0.6 },
  words: { flex: 1, gap: 1 },
  first: { flexDirection: "row", gap: space.md },
  name: { flex: 1, fontWeight: "500" },
});
