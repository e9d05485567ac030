import { BackHandler } from "react-native";

/** Calls `onBack` when the phone's back button is pressed, which then does nothing else. Gives the way to stop. */
export function onBackButton(onBack: () => void): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", () => {
    onBack();
    return true;
  });
  return () => subscription.remove();
}
