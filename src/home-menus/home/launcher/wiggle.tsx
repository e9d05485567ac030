/*
 * Swings items on the platform's own animation: `useWiggle` loops one value between -1 and 1, and
 * each `Wiggling` that is handed it turns it into its own angle.
 */
import { useEffect, useState } from "react";
import { Animated, Easing } from "react-native";
import type { WigglingItem } from "./wiggling-item";

const step = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, easing: Easing.linear, useNativeDriver: true });

/** Swings from side to side while Home is being arranged. */
export function useWiggle(isOn: boolean): Animated.Value {
  const [value] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!isOn) return;
    const swinging = Animated.loop(Animated.sequence([step(value, 1, 130), step(value, -1, 260), step(value, 0, 130)]));
    swinging.start();
    // Stopped first, then set to 0, or the next swing would begin from a tilt.
    return () => {
      swinging.stop();
      value.setValue(0);
    };
  }, [isOn, value]);
  return value;
}

/**
 * The edges of a wide thing travel further at the same angle, so a widget turns less.
 */
const DEGREES = { app: 1.6, widget: 0.5 };

/** Something on Home that swings. */
export function Wiggling({ wiggle, isOn, index, size, style, ...view }: WigglingItem & { wiggle: Animated.Value }) {
  // App 0 goes from -1.6 to 1.6 degrees while app 1 goes from 1.6 to -1.6.
  const side = index % 2 ? -DEGREES[size] : DEGREES[size];
  const rotate = wiggle.interpolate({ inputRange: [-1, 1], outputRange: [`${-side}deg`, `${side}deg`] });
  return <Animated.View {...view} style={[style, isOn && { transform: [{ rotate }] }]} />;
}
