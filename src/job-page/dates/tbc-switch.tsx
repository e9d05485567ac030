import { StyleSheet, Text, View } from "react-native";
import { font, space, useTheme } from "@/screen-kit/theme";
import { Toggle } from "@/screen-kit/toggle";

interface TbcSwitchProps {
  on: boolean;
  onChange: (on: boolean) => void;
  note?: string;
}

/** Marks a day that isn't confirmed yet. */
export function TbcSwitch({ on, onChange, note }: TbcSwitchProps) {
  const { text, muted } = useTheme();
  return (
    <View style={styles.line}>
      <Toggle accessibilityLabel="TBC, not confirmed yet" value={on} onValueChange={onChange} />
      <View style={styles.words}>
        <Text style={[font.body, { color: text }]}>TBC: not confirmed yet</Text>
        {!!note && <Text style={[font.footnote, { color: muted }]}>{note}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: space.md },
  words: { flex: 1, gap: 2 },
});
