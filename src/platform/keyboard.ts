import { Keyboard } from "react-native";

/** Tells when the on-screen keyboard has shown and when it has gone. Gives the way to stop. */
export function onKeyboard(listener: (isShown: boolean) => void): () => void {
  const subscriptions = [
    Keyboard.addListener("keyboardDidShow", () => listener(true)),
    Keyboard.addListener("keyboardDidHide", () => listener(false)),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
