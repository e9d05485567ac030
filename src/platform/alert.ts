import { Alert } from "react-native";
import { type AlertButton, countingAnswers } from "./alert-button";

/** The phone's own alert. Without buttons it has the one that closes it; `onDismiss` hears of a close without a choice. */
export function showAlert(title: string, message?: string, buttons?: AlertButton[], onDismiss?: () => void): void {
  Alert.alert(title, message, countingAnswers(buttons), { cancelable: Boolean(onDismiss), onDismiss });
}
