import { HeaderHeightContext } from "expo-router/react-navigation";
import { type ReactNode, use, useEffectEvent, useLayoutEffect, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { putKeyboardAway, useKeyboardTop } from "@/platform/keyboard";

interface KeyboardRoomProps {
  /** How much of the app lies above it, in points. */
  above?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The app is drawn from edge to edge, so Android doesn't shrink it for the keyboard but lays that over it: what is in
 * here ends where the keyboard begins. React Native's own view for that misses a keyboard that was up before it.
 */
export function KeyboardRoom({ above = 0, style, children }: KeyboardRoomProps) {
  const keyboardTop = useKeyboardTop();
  const [end, setEnd] = useState(0);
  const covered = keyboardTop === undefined ? 0 : Math.max(0, above + end - keyboardTop);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setEnd(layout.y + layout.height)}
      style={[styles.screen, style, { paddingBottom: covered }]}
    >
      {children}
    </View>
  );
}

/** The body of every screen, whether it has something to type in yet or not. */
export const KeyboardScreen = ({ children }: { children: ReactNode }) => (
  <KeyboardRoom above={use(HeaderHeightContext)}>{children}</KeyboardRoom>
);

/**
 * For every screen: the keyboard ends with it. React Native forgets a field that goes before it would put its keyboard away.
 * Where another screen has come over this one, the keyboard is that one's.
 */
export function useKeyboardEnds(isInFront: boolean): void {
  const end = useEffectEvent(() => {
    if (isInFront) putKeyboardAway();
  });
  // Any later, the field of the screen that comes up might have it.
  useLayoutEffect(() => () => end(), []);
}

/** How high the phone's own buttons stand over the app. The keyboard takes them up with it. */
export function useLowerEdge(): number {
  const { bottom } = useSafeAreaInsets();
  return useKeyboardTop() === undefined ? bottom : 0;
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
