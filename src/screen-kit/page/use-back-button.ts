import { useEffect, useEffectEvent } from "react";
import { onBackButton } from "@/platform/back-button";
import { useScreenFocused } from "./screen-focus";

/** For a state that a screen can be in, such as editing: back leaves it while it `isOn`, and not the screen. */
export function useBackButton(isOn: boolean, onBack: () => void): void {
  const isInFront = useScreenFocused();
  const back = useEffectEvent(onBack);
  useEffect(() => (isOn && isInFront ? onBackButton(() => back()) : undefined), [isOn, isInFront]);
}
