import { createContext, use } from "react";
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

/** Tells everything inside a widget how Home holds it. */
export const FitContext = createContext<WidgetFit>({});

/** For a button inside a widget: held for long, it hands the widget over to be moved. */
export function useHandOver() {
  const { hold, letGo } = use(FitContext);
  return { onLongPress: hold, onPressOut: letGo };
}

/** As long as Home itself waits, for buttons that can be told. */
export const LONG_PRESS = 420;
