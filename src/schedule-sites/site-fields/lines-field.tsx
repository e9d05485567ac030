import { StyleSheet, View } from "react-native";
import { fieldBox, Labelled } from "@/screen-kit/labelled";
import { RemoveButton } from "@/screen-kit/saving/remove-button";
import { TextAction } from "@/screen-kit/text-action";
import { TextBox } from "@/screen-kit/text-box";
import { space } from "@/screen-kit/theme";

interface LinesFieldProps {
  label: string;
  value: string[];
  placeholder: string;
  onChange: (lines: string[]) => void;
}

/** Any number of short texts, each on a line of its own. */
export function LinesField({ label, value, placeholder, onChange }: LinesFieldProps) {
  return (
    <Labelled label={label}>
      {value.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two lines may say the same, and only their place tells them apart
        <View key={index} style={styles.line}>
          <TextBox
            accessibilityLabel={`${label} ${index + 1}`}
            placeholder={placeholder}
            value={line}
            // Long ones go on below, and still end with a tap on Done.
            multiline
            submitBehavior="blurAndSubmit"
            returnKeyType="done"
            onChangeText={(typed) => onChange(value.toSpliced(index, 1, typed))}
            style={styles.text}
          />
          <RemoveButton
            label={`Take off ${line || "this line"}`}
            danger
            onPress={() => onChange(value.toSpliced(index, 1))}
          />
        </View>
      ))}
      <View style={styles.add}>
        <TextAction label="+ Add a line" onPress={() => onChange([...value, ""])} />
      </View>
    </Labelled>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: space.md },
  text: { ...fieldBox, flex: 1, fontSize: 16 },
  add: { flexDirection: "row", paddingHorizontal: space.xs, paddingVertical: space.xs },
});
