import { Row } from "@/screen-kit/row";
import { TickMark } from "@/screen-kit/tick-mark";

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
  const shape = square ? "square" : kind === "radio" ? kind : "circle";
  return (
    <Row
      {...row}
      whole
      accessibilityRole={kind}
      aria-checked={on}
      left={<TickMark on={on} shape={shape} />}
      chevron={false}
    />
  );
}
