import { createContext, type PropsWithChildren, use, useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { answeredAlerts } from "@/platform/alert-button";
import { TO_SEE_IT } from "@/platform/second-tap";
import { useKeptFocus } from "@/platform/use-kept-focus";
import { useKeyboardEnds } from "./keyboard-screen";
import { useScreenFocused } from "./screen-focus";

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

/** An alert lies over sheets, too. */
function useRestAfterAlerts(rest: () => void): void {
  const onAnswer = useEffectEvent(rest);
  useEffect(() => {
    const stop = answeredAlerts.watch(() => onAnswer());
    return () => void stop();
  }, []);
}

const RestBelow = createContext(() => {});

/** Gives a way to have all screens rest. */
export const useRestBelow = () => use(RestBelow);

/** Around what sheets and alerts come up over. */
export function BelowSheets({ children }: PropsWithChildren) {
  const { cover, rest } = useRest();
  useRestAfterAlerts(rest);
  return (
    <RestBelow value={rest}>
      {children}
      {cover}
    </RestBelow>
  );
}

/**
 * In a sheet, drawn last. Whoever taps twice by accident means neither what has just come up under the finger nor, once
 * the sheet has gone, what lay under it.
 */
export function SheetRest() {
  const { cover, rest } = useRest(true);
  useRestAfterAlerts(rest);
  const restBelow = useEffectEvent(useRestBelow());
  useEffect(() => () => restBelow(), []);
  return cover;
}

/** The same for a screen, drawn last in it: when it has just opened, and when what lay over it has gone. */
export function ScreenRest() {
  const isFocused = useScreenFocused();
  useKeptFocus(isFocused);
  useKeyboardEnds(isFocused);
  const { cover, rest } = useRest(isFocused);
  const restNow = useEffectEvent(rest);
  const wasFocused = useRef(isFocused);
  useEffect(() => {
    if (isFocused && !wasFocused.current) restNow();
    wasFocused.current = isFocused;
  }, [isFocused]);
  return cover;
}
