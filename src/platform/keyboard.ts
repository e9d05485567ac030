import { useSyncExternalStore } from "react";
import { Keyboard } from "react-native";

function watch(look: () => void): () => void {
  const subscriptions = [Keyboard.addListener("keyboardDidShow", look), Keyboard.addListener("keyboardDidHide", look)];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

/** Where the on-screen keyboard begins, in points from the top of the screen; undefined while it is away. */
export const useKeyboardTop = (): number | undefined => useSyncExternalStore(watch, () => Keyboard.metrics()?.screenY);

export const isKeyboardUp = (): boolean => Keyboard.isVisible();

export const putKeyboardAway = (): void => Keyboard.dismiss();
