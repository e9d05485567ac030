/*
 * Runs one looping value between -1 and 1 and turns it into a rotation for each item, so that
 * everything given the same value swings in time.
 */
import { useEffect, useState } from "react";
import { Animated, Easing } from "react-native";

const step = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, easing: Easing.linear, useNativeDriver: true });

/** Swings from side to side while Home is being arranged. */
export function useWiggle(isOn: boolean): Animated.Value {
  const [value] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!isOn) return;
    // The middle step goes twice as far in twice the time, which keeps the speed even; one round
    // takes 520 ms.
    const swinging = Animated.loop(Animated.sequence([step(value, 1, 130), step(value, -1, 260), step(value, 0, 130)]));
    swinging.start();
    return () => {
      swinging.stop();
      // Stopping leaves the value mid-swing, so it is set upright.
      value.setValue(0);
    };
  }, [isOn, value]);
  return value;
}

/** Neighbours swing against each other. */
export function swung(value: Animated.Value, index: number, angle: number) {
  const side = index % 2 ? -angle : angle;
  return [{ rotate: value.interpolate({ inputRange: [-1, 1], outputRange: [`${-side}deg`, `${side}deg`] }) }];
}
