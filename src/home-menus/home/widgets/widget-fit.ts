import type { GestureResponderEvent } from "react-native";

/** How Home holds a widget; without it, a widget stands by itself. */
export interface WidgetFit {
  /** The greatest height of a list; it scrolls inside. */
  most?: number;
  /** Nothing inside scrolls while Home is being arranged. */
  still?: boolean;
  /** For buttons whose long press picks the widget up, and the end of every press of theirs. */
  hold?: (touch?: GestureResponderEvent) => void;
  letGo?: () => void;
}
