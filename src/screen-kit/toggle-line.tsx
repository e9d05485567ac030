import type { ReactNode } from "react";
import { Pressable, StyleSheet, Text, View } from "react-native";
import { useFieldsRest } from "./fields-rest";
import { font, space, useTheme } from "./theme";
import { Toggle } from "./toggle";

interface ToggleLineProps {
  label: string;
  /** What the switch is called for those who can't see it, when that isn't the label. */
  spoken?: string;
  note?: string;
  on: boolean;
  onChange: (on: boolean) => void;
  /** Stands at the right. */
  children?: ReactNode;
}

/** A switch with its words beside it, in a form. A tap on the words switches it, too. */
export function ToggleLine({ label, spoken = label, note, on, onChange, children }: ToggleLineProps) {
  const { text, muted } = useTheme();
  return (
    <View style={styles.line}>
      <Toggle accessibilityLabel={spoken} value={on} onValueChange={onChange} />
      <Pressable accessible={false} disabled={useFieldsRest()} onPress={() => onChange(!on)} style={styles.words}>
        <Text style={[font.body, { color: text }]}>{label}</Text>
        {!!note && <Text style={[font.footnote, { color: muted }]}>{note}</Text>}
      </Pressable>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: space.md },
  words: { flex: 1, alignSelf: "stretch", justifyContent: "center", gap: 2, paddingVertical: space.xs },
});
