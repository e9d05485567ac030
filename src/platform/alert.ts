import { Alert } from "react-native";
import { type AlertButton, countingAnswers } from "./alert-button";
import { whenActive } from "./app-state";
import { JUST_UP, lieOverApp } from "./over-the-app";

/** The phone has one at a time, and closes it for the next. */
let inFront: AlertButton[];

/**
 * The phone's own alert. Without buttons it has the one that closes it; `onDismiss` hears of a close without a choice.
 * Where there is but one button, going back is as good as that.
 */
export function showAlert(title: string, message?: string, given?: AlertButton[], onDismiss?: () => void): void {
  // The app can't close a question of the phone's own, so another screen waits for the answer.
  const end = given && given.length > 1 ? lieOverApp() : () => {};
  const buttons = countingAnswers(given).map(({ onPress, ...button }) => ({
    ...button,
    onPress() {
      end();
      onPress?.();
    },
  }));
  const [only, another] = buttons;
  const dismiss = onDismiss ?? (another ? undefined : only?.onPress);

  const show = () => {
    inFront = buttons;
    const upSince = Date.now();
    const close = () => {
      // A tap beside it closes it, too, and the second of two quick ones would take it away unread.
      if (dismiss && inFront === buttons && Date.now() - upSince < JUST_UP) return show();
      end();
      dismiss?.();
    };
    Alert.alert(title, message, buttons, { cancelable: Boolean(dismiss), onDismiss: close });
  };
  // Android forgets what comes up while the app is away.
  whenActive(show);
}
