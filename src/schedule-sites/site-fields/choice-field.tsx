import { StyleSheet, View } from "react-native";
import { Chip } from "@/screen-kit/chip";
import type { Option } from "@/screen-kit/choosing/options";
import { Labelled } from "@/screen-kit/labelled";
import { space } from "@/screen-kit/theme";

interface ChoiceFieldProps<Key extends string> {
  label: string;
  value?: string;
  options: readonly Option<Key>[];
  /** Nothing once the chosen one is tapped again. */
  onChange: (key?: Key) => void;
}

/** One of a few answers, or none while nobody has said. */
export function ChoiceField<Key extends string>({ label, value, options, onChange }: ChoiceFieldProps<Key>) {
  return (
    <Labelled label={label}>
      <View style={styles.pills}>
        {options.map((option) => (
          <Chip
            key={option.key}
            label={option.label}
            accessibilityLabel={`${label}: ${option.label}`}
            whole
            on={option.key === value}
            onPress={() => onChange(option.key === value ? undefined : option.key)}
          />
        ))}
      </View>
    </Labelled>
  );
}

const YES_NO = [
  { key: "yes", label: "Yes" },
  { key: "no", label: "No" },
] as const;

interface YesNoFieldProps {
  label: string;
  value?: boolean;
  onChange: (value?: boolean) => void;
}

/** Yes, no, or nobody has said. */
export function YesNoField({ label, value, onChange }: YesNoFieldProps) {
  return (
    <ChoiceField
      label={label}
      value={value === undefined ? undefined : value ? "yes" : "no"}
      options={YES_NO}
      onChange={(key) => onChange(key && key === "yes")}
    />
  );
}

const styles = StyleSheet.create({
  pills: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
