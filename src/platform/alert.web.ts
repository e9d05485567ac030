import { type AlertButton, countingAnswers } from "./alert-button";
import { lieOverApp } from "./over-the-app";
import { buttonRow, element, showSystemDialog } from "./system-dialog.web";

const STYLE = `
p { margin: 0; color: light-dark(#454954, #b9bfcb); white-space: pre-line; }
button.destructive { color: light-dark(#c62828, #f58a8a); }`;

/** The preview's stand-in for the phone's alert. */
export function showAlert(title: string, message?: string, given?: AlertButton[], onDismiss?: () => void): void {
  const buttons = countingAnswers(given);
  const wayBack = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === "cancel");
  let answer = onDismiss ?? wayBack?.onPress;

  const choices = buttons.map(({ text, style = "default", onPress }) => {
    const button = element("button", text);
    button.className = style;
    button.onclick = () => {
      answer = onPress;
      dialog.close();
    };
    return button;
  });
  const dialog = element("dialog", "", element("h2", title), element("p", message ?? ""), buttonRow(...choices));
  dialog.role = "alertdialog";
  dialog.ariaLabel = title;
  dialog.closedBy = onDismiss ? "any" : wayBack ? "closerequest" : "none";
  dialog.onclose = () => answer?.();
  if (buttons.length > 1) dialog.addEventListener("close", lieOverApp(onDismiss && (() => dialog.close())));
  showSystemDialog(dialog, STYLE);
}
