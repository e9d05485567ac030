import { useEffect, useState } from "react";
import { Animated, Easing, StyleSheet, View } from "react-native";
import { useLessMotion } from "@/platform/use-less-motion";
import { Icon } from "@/screen-kit/icon";
import { radius, useTheme } from "@/screen-kit/theme";

/** In milliseconds, like all times here. */
const LETTER_TAKES = 2700;
const BETWEEN_LETTERS = 900;
const TRAY_STARTS = 1176;

/** Letters drop into a tray, one after another. Where less motion is wanted, one lies there. */
export function LettersIntoTray() {
  const theme = useTheme();
  const isStill = useLessMotion();
  return (
    <View aria-hidden style={[styles.box, { backgroundColor: theme.primarySoft }]}>
      {isStill ? (
        <View style={styles.letter}>
          <Icon name="mail" size={LETTER} color={theme.primary} />
        </View>
      ) : (
        [theme.primary, theme.warning, theme.success].map((color, index) => (
          <FallingLetter key={color} color={color} after={index * BETWEEN_LETTERS} />
        ))
      )}
      {isStill ? <Tray /> : <BobbingTray />}
    </View>
  );
}

function Tray() {
  const { primary } = useTheme();
  return <Icon name="file-tray" size={30} color={primary} />;
}

function FallingLetter({ color, after }: { color: string; after: number }) {
  const fallen = useLoop((value) => moveTo(value, 1, LETTER_TAKES), after);
  const along = (inputRange: number[], outputRange: number[] | string[]) =>
    fallen.interpolate({ inputRange, outputRange });
  const transform = [
    { translateX: along([0, 0.48, 1], [-26, 0, 0]) },
    { translateY: along([0, 0.48, 0.56, 0.64, 0.88, 1], [-26, 0, -3, 0, 10, 10]) },
    { rotate: along([0, 0.48, 0.56, 0.64, 1], ["-24deg", "0deg", "4deg", "0deg", "0deg"]) },
  ];
  return (
    <Animated.View style={[styles.letter, { opacity: along([0, 0.12, 0.64, 0.88, 1], [0, 1, 1, 0, 0]), transform }]}>
      <Icon name="mail" size={LETTER} color={color} />
    </Animated.View>
  );
}

function BobbingTray() {
  const translateY = useLoop(
    (value) =>
      Animated.sequence([
        moveTo(value, 2, 120),
        moveTo(value, 0, 220, Easing.out(Easing.ease)),
        Animated.delay(BETWEEN_LETTERS - 340),
      ]),
    TRAY_STARTS,
  );
  return (
    <Animated.View style={{ transform: [{ translateY }] }}>
      <Tray />
    </Animated.View>
  );
}

const moveTo = (value: Animated.Value, toValue: number, duration: number, easing = Easing.linear) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver: true });

/** A value that moves the same way again and again, from a while after this shows until it goes. */
function useLoop(round: (value: Animated.Value) => Animated.CompositeAnimation, after: number): Animated.Value {
  const [value] = useState(() => new Animated.Value(0));
  const [loop] = useState(() => Animated.loop(round(value)));
  useEffect(() => {
    const start = setTimeout(() => loop.start(), after);
    return () => {
      clearTimeout(start);
      loop.stop();
    };
  }, [loop, after]);
  return value;
}

const SIDE = 48;
const LETTER = 16;

const styles = StyleSheet.create({
  box: {
    width: SIDE,
    height: SIDE,
    alignItems: "center",
    justifyContent: "flex-end",
    borderRadius: radius.md,
    overflow: "hidden",
  },
  letter: { position: "absolute", top: SIDE / 4, left: (SIDE - LETTER) / 2 },
});
