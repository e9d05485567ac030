import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { useTheme } from "@/screen-kit/theme";

interface TickRowProps {
  title: string;
  subtitle?: string;
  on: boolean;
  onPress: () => void;
}

/** A part or an item of a kit, with a tick while it goes on the job. */
export function TickRow({ on, ...row }: TickRowProps) {
  const { faint, primary } = useTheme();
  return (
    <Row
      {...row}
      whole
      accessibilityRole="checkbox"
      aria-checked={on}
      rightLabel={on ? "Included" : "Left off"}
      left={<Icon name={on ? "checkbox" : "square-outline"} size={22} color={on ? primary : faint} />}
      chevron={false}
    />
  );
}
