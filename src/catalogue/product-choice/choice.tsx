import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { useTheme } from "@/screen-kit/theme";

const MARKS = {
  checkbox: { on: "checkmark-circle", off: "ellipse-outline" },
  radio: { on: "radio-button-on", off: "radio-button-off" },
  square: { on: "checkbox", off: "square-outline" },
} as const;

interface ChoiceProps {
  /** Any number of checkboxes can be on; of radios, one. */
  kind?: "checkbox" | "radio";
  /** A checkbox for what goes along with something else. */
  square?: boolean;
  title: string;
  subtitle?: string;
  /** What the mark means, for those who can't see it. */
  rightLabel?: string;
  on: boolean;
  onPress: () => void;
}

/** A row that is on or off, with a mark that says so. */
export function Choice({ kind = "checkbox", square = false, on, ...row }: ChoiceProps) {
  const { faint, primary } = useTheme();
  const marks = MARKS[square ? "square" : kind];
  return (
    <Row
      {...row}
      whole
      accessibilityRole={kind}
      aria-checked={on}
      left={<Icon name={marks[on ? "on" : "off"]} size={22} color={on ? primary : faint} />}
      chevron={false}
    />
  );
}
