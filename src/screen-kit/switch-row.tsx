import type { ReactNode } from "react";
import { View } from "react-native";
import { useFieldsRest } from "./fields-rest";
import { Row } from "./row";
import { Toggle } from "./toggle";

interface SwitchRowProps {
  title: string;
  /** Said in its place to those who can't see what the row stands under. */
  spokenTitle?: string;
  subtitle?: string;
  left?: ReactNode;
  /** Shows long words to their end. */
  whole?: boolean;
  on: boolean;
  onChange: (on: boolean) => void;
  disabled?: boolean;
}

/** A row that switches something on and off, wherever it is tapped. */
export function SwitchRow({ on, onChange, disabled = false, ...words }: SwitchRowProps) {
  const rests = useFieldsRest() || disabled;
  return (
    <Row
      {...words}
      accessibilityRole="switch"
      aria-checked={on}
      chevron={false}
      disabled={rests}
      onPress={() => onChange(!on)}
      right={
        // The row is the switch, for the finger and for a screen reader.
        <View aria-hidden importantForAccessibility="no-hide-descendants" pointerEvents="none">
          <Toggle accessibilityLabel={words.title} value={on} disabled={rests} />
        </View>
      }
    />
  );
}
