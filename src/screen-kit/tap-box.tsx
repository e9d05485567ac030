import { type GestureResponderEvent, type StyleProp, View, type ViewProps, type ViewStyle } from "react-native";
import { TapTarget } from "./tap-target";
import { useTheme } from "./theme";

/** Told where the finger is, unless a screen reader asks for it. */
export type LongPress = (touch?: GestureResponderEvent) => void;

interface TapBoxProps extends ViewProps {
  onPress?: () => void;
  onLongPress?: LongPress;
  onPressOut?: () => void;
  /** What a long press does, in words: a screen reader then offers it as an action. */
  holdLabel?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A box on the card colour. With an action it turns grey under the finger; without one it takes no touches. */
export function TapBox({ onPress, onLongPress, onPressOut, holdLabel, disabled, style, ...view }: TapBoxProps) {
  const theme = useTheme();
  if (!onPress && !onLongPress)
    return (
      <View
        accessible={view.accessibilityLabel !== undefined}
        {...view}
        style={[{ backgroundColor: theme.card }, style]}
      />
    );
  const hold = holdLabel !== undefined && onLongPress;
  return (
    <TapTarget
      accessibilityActions={hold ? [{ name: "longpress", label: holdLabel }] : undefined}
      onAccessibilityAction={hold ? ({ nativeEvent }) => nativeEvent.actionName === "longpress" && hold() : undefined}
      {...view}
      disabled={disabled}
      onPress={onPress}
      onLongPress={onLongPress}
      onPressOut={onPressOut}
      style={({ pressed }) => [{ backgroundColor: pressed && onPress ? theme.input : theme.card }, style]}
    />
  );
}
