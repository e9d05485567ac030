import { sharedValue } from "./shared-value";

export interface AlertButton {
  text: string;
  style?: "default" | "cancel" | "destructive";
  onPress?: () => void;
}

/** How many alerts have been answered: what lies under one is in reach again right then. */
export const answeredAlerts = sharedValue(0);

/** The same buttons, which count the alert as answered. */
export const countingAnswers = (buttons: AlertButton[] = [{ text: "OK" }]): AlertButton[] =>
  buttons.map((button) => ({
    ...button,
    onPress() {
      answeredAlerts.set(answeredAlerts.get() + 1);
      button.onPress?.();
    },
  }));
