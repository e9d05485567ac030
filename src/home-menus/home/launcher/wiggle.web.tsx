/*
 * Swings items with CSS keyframes, so no value is shared: `useWiggle` only keeps the shape that
 * callers use elsewhere, and `isOn` alone starts and stops a swing.
 */
import { StyleSheet, View, type ViewStyle } from "react-native";
import type { WigglingItem } from "./wiggling-item";

/** A browser swings things by itself, without a word from the app in each frame. */
export const useWiggle = (_isOn: boolean) => undefined;

/**
 * Each way takes 260 ms and `alternate` runs it back, so a full swing takes 520 ms.
 */
const swing = (degrees: number) =>
  ({
    animationKeyframes: { from: { transform: `rotate(${-degrees}deg)` }, to: { transform: `rotate(${degrees}deg)` } },
    animationDuration: "260ms",
    animationTimingFunction: "linear",
    animationDirection: "alternate",
    animationIterationCount: "infinite",
  }) as ViewStyle;

const styles = StyleSheet.create({
  app: swing(1.6),
  appBack: swing(-1.6),
  widget: swing(0.5),
  widgetBack: swing(-0.5),
});

export function Wiggling({ isOn, index, size, style, ...view }: WigglingItem & { wiggle: undefined }) {
  // An odd index picks the style that starts from the other side, so each size needs its `Back`
  // twin.
  return <View {...view} style={[style, isOn && styles[index % 2 ? (`${size}Back` as const) : size]]} />;
}
