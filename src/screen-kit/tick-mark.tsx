import { Icon } from "./icon";
import { useTheme } from "./theme";

const SHAPES = {
  circle: { on: "checkmark-circle", off: "ellipse-outline" },
  square: { on: "checkbox", off: "square-outline" },
  /** For one of several. */
  radio: { on: "radio-button-on", off: "radio-button-off" },
} as const;

interface TickMarkProps {
  on: boolean;
  shape?: keyof typeof SHAPES;
  size?: number;
  /** In place of blue when it is on and grey when it is off. */
  color?: string;
}

/** Whether something is ticked. What it stands in takes the taps and tells a screen reader. */
export function TickMark({ on, shape = "circle", size = 22, color }: TickMarkProps) {
  const { faint, primary } = useTheme();
  return <Icon name={SHAPES[shape][on ? "on" : "off"]} size={size} color={color ?? (on ? primary : faint)} />;
}
