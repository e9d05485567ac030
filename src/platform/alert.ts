import { Alert } from "react-native";
import { type AlertButton, countingAnswers } from "./alert-button";

/** In milliseconds: nobody has read it yet. */
const JUST_UP = 500;

/**
 * The phone's own alert. Without buttons it has the one that closes it; `onDismiss` hears of a close without a choice.
 * Where there is but one button, going back is as good as that.
 */
export function showAlert(title: string, message?: string, given?: AlertButton[], onDismiss?: () => void): void {
  const buttons = countingAnswers(given);
  const [only, another] = buttons;
  const upSince = Date.now();
  // A tap beside it closes it, too, and the second of two quick ones would take it away unread.
  const close = () => (Date.now() - upSince < JUST_UP ? showAlert(title, message, given) : only?.onPress?.());
  const dismiss = onDismiss ?? (another ? undefined : close);
  Alert.alert(title, message, buttons, { cancelable: Boolean(dismiss), onDismiss: dismiss });
}
