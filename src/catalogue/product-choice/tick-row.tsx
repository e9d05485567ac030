import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { useTheme } from "@/screen-kit/theme";

const MARKS = {
  box: { on: "checkbox", off: "square-outline" },
  circle: { on: "checkmark-circle", off: "ellipse-outline" },
} as const;

interface TickRowProps {
  title: string;
  subtitle?: string;
  /** What the tick means, for those who can't see it. */
  rightLabel?: string;
  mark?: keyof typeof MARKS;
  on: boolean;
  onPress: () => void;
}

/** Something that goes along while it is ticked. */
export function TickRow({ mark = "box", on, ...row }: TickRowProps) {
  const { faint, primary } = useTheme();
  return (
    <Row
      {...row}
      whole
      accessibilityRole="checkbox"
      aria-checked={on}
      left={<Icon name={MARKS[mark][on ? "on" : "off"]} size={22} color={on ? primary : faint} />}
      chevron={false}
    />
  );
}
