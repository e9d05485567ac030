import { StyleSheet, Text } from "react-native";
import { useFieldsRest } from "@/screen-kit/fields-rest";
import { Icon } from "@/screen-kit/icon";
import { fieldBox, Labelled } from "@/screen-kit/labelled";
import { TapBox } from "@/screen-kit/tap-box";
import { space, useTheme } from "@/screen-kit/theme";
import { useLines } from "@/screen-kit/use-lines";

interface PickFieldProps {
  label: string;
  /** The current choice, in words. */
  value?: string | null;
  placeholder?: string;
  /** Opens the picker. */
  onPress: () => void;
  hint?: string;
  disabled?: boolean;
}

/** A field whose value is picked rather than typed. */
export function PickField({
  label,
  value,
  placeholder = "Pick one",
  onPress,
  hint,
  disabled: isOff = false,
}: PickFieldProps) {
  const disabled = useFieldsRest() || isOff;
  const theme = useTheme();
  const lines = useLines();
  return (
    <Labelled label={label} hint={hint}>
      <TapBox
        accessibilityLabel={`${label}: ${value || placeholder}`}
        disabled={disabled}
        onPress={isOff ? undefined : onPress}
        style={[styles.box, { borderColor: theme.border }, disabled && { backgroundColor: theme.bg }]}
      >
        <Text numberOfLines={lines(1)} style={[styles.value, { color: value ? theme.text : theme.faint }]}>
          {value || placeholder}
        </Text>
        {!disabled && <Icon name="chevron-down" size={18} color={theme.muted} />}
      </TapBox>
    </Labelled>
  );
}

const styles = StyleSheet.create({
  box: { ...fieldBox, flexDirection: "row", alignItems: "center", gap: space.sm },
  value: { flex: 1, fontSize: 16 },
});
