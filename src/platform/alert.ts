import { Alert } from "react-native";
import { type AlertButton, countingAnswers } from "./alert-button";
import { whenActive } from "./app-state";
import { lieOverApp } from "./over-the-app";
import { UNREAD } from "./second-tap";

/** The phone has one at a time, and closes it for the next. */
let inFront: { buttons: AlertButton[] };

/**
 * The phone's own alert. Without buttons it has the one that closes it; `onDismiss` hears of a close without a choice.
 * Where there is but one button, going back is as good as that.
 */
export function showAlert(title: string, message?: string, given?: AlertButton[], onDismiss?: () => void): void {
  const buttons = countingAnswers(given);
  const [only, another] = buttons;
  const dismiss = onDismiss ?? (another ? undefined : only?.onPress);
  // The app can't close a question of the phone's own, so another screen waits for the answer. It is asked once more
  // then: Android forgets one that comes up just as the user leaves the app.
  const end = another ? lieOverApp(() => show()) : () => {};

  const show = () => {
    const shown = { buttons };
    inFront = shown;
    const upSince = Date.now();
    const answer = (choose?: () => void) => {
      end();
      choose?.();
    };
    /** The second of two quick taps would answer it, or close it from beside, unread. */
    const onTap = (choose?: () => void) => (Date.now() - upSince < UNREAD ? show() : answer(choose));
    const choices = buttons.map(({ onPress, ...button }) => ({ ...button, onPress: () => onTap(onPress) }));
    const onClose = () => {
      if (inFront === shown) onTap(dismiss);
      else if (inFront.buttons !== buttons) answer(dismiss);
    };
    Alert.alert(title, message, choices, { cancelable: Boolean(dismiss), onDismiss: onClose });
  };
  // Android forgets what comes up while the app is away.
  whenActive(show);
}
