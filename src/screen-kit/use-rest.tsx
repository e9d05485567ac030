import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";

const TO_SEE_IT = 300;

/**
 * For what may move by itself: after `rest` its `cover`, drawn last, takes all taps for a moment. Another one begins anew.
 * @param atFirst Begins with a rest.
 */
export function useRest(atFirst = false) {
  const [rests, setRests] = useState(Number(atFirst));
  const [over, setOver] = useState(0);
  useEffect(() => {
    if (!rests) return;
    const timer = setTimeout(setOver, TO_SEE_IT, rests);
    return () => clearTimeout(timer);
  }, [rests]);
  const cover = rests !== over && (
    <View testID="resting" collapsable={false} onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill} />
  );
  return { cover, rest: () => setRests((count) => count + 1) };
}

/** For what comes up under the finger: whoever taps twice by accident doesn't mean what stands there now. */
export const FirstRest = () => useRest(true).cover;
