import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { useTheme } from "@/screen-kit/theme";

interface ChoiceProps {
  /** Any number of checkboxes can be on; of radios, one. */
  kind: "checkbox" | "radio";
  on: boolean;
  title: string;
  subtitle?: string;
  onPress: () => void;
}

const MARKS = {
  checkbox: { on: "checkmark-circle", off: "ellipse-outline" },
  radio: { on: "radio-button-on", off: "radio-button-off" },
} as const;

/** A row that is on or off, with a round mark that says so. */
export function Choice({ kind, on, ...row }: ChoiceProps) {
  const { faint, primary } = useTheme();
  return (
    <Row
      {...row}
      whole
      accessibilityRole={kind}
      aria-checked={on}
      left={<Icon name={MARKS[kind][on ? "on" : "off"]} size={22} color={on ? primary : faint} />}
      chevron={false}
    />
  );
}
