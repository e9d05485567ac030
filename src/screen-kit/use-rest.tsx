import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";

const TO_SEE_IT = 300;

/** For what may move by itself: after `rest` its `cover`, drawn last, takes all taps for a moment. Another one begins anew. */
export function useRest() {
  const [rests, setRests] = useState(0);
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
