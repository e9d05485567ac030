/*
 * Shows one line of a template with a box for its quantity, a switch, or both, depending on what
 * the line leaves open. It holds no state: the choice comes in, and edits go out through onChange.
 */
import { StyleSheet, Text, View } from "react-native";
import type { ProposalLine } from "@/records/job-proposals";
import { fieldBox } from "@/screen-kit/labelled";
import { TextBox } from "@/screen-kit/text-box";
import { font, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { Toggle } from "@/screen-kit/toggle";
import { isIncluded, lineWords, type TypedChoice } from "./start-rules";
import { readable } from "./template-words";

interface StartLineRowProps {
  line: ProposalLine;
  choice?: TypedChoice;
  /**
   * Gets just the member that changed, so the receiver has to merge it into the earlier choice.
   */
  onChange: (choice: TypedChoice) => void;
}

/** A line of which the user says whether it goes on the job, or how many. */
export function StartLineRow({ line, choice, onChange }: StartLineRowProps) {
  const { muted, text } = useTheme();
  const { optional, quantityMode, quantity } = line;
  const name = readable(line.name);
  // A line that isn't optional is included whatever the choice says. For an extra the user's
  // switch comes first, then the template's tick, and without either it is off.
  const included = isIncluded(line, choice);
  // The box disappears while an extra is switched off. What was typed stays text, so an emptied
  // box remains empty instead of jumping back to the template's quantity. The number shown at
  // first isn't part of the choice until it is edited.
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text style={[font.body, { color: included ? text : muted }]}>{name}</Text>
        <Text style={[font.subhead, { color: muted }]}>{lineWords(line)}</Text>
      </View>
      {included && quantityMode === "chosen" && (
        <TextBox
          accessibilityLabel={`How many ${name}`}
          value={choice?.quantity ?? String(quantity ?? 1)}
          onChangeText={(typed) => onChange({ quantity: typed })}
          keyboardType="number-pad"
          selectTextOnFocus
          style={styles.count}
        />
      )}
      {optional && (
        <Toggle
          accessibilityLabel={`Put ${name} on the job`}
          value={included}
          onValueChange={(include) => onChange({ include })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...parts.row, flexDirection: "row", alignItems: "center" },
  words: { flex: 1, gap: 1 },
  count: { ...fieldBox, width: 72, fontSize: 16, textAlign: "center" },
});
