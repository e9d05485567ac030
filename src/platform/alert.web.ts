import type { AlertButton } from "./alert-button";

/** The colours are the phone's own, as on a phone, where an alert doesn't wear the app's theme. */
const STYLE = `
dialog {
  box-sizing: border-box; width: min(312px, 100vw - 48px); max-height: 80vh; padding: 24px 24px 16px;
  border: 0; border-radius: 28px; color-scheme: light dark;
  background: light-dark(#fff, #26282f); color: light-dark(#1b1c20, #e6e8ee);
  font: 15px/21px system-ui, sans-serif; overflow-wrap: anywhere;
}
dialog::backdrop { background: #0008; }
h2 { margin: 0 0 12px; font-size: 20px; line-height: 26px; font-weight: 600; }
p { margin: 0; color: light-dark(#454954, #b9bfcb); white-space: pre-line; }
div { display: flex; flex-wrap: wrap-reverse; justify-content: flex-end; gap: 4px 8px; margin: 16px -12px 0 0; }
button {
  min-height: 48px; padding: 0 12px; border: 0; border-radius: 24px; background: none; cursor: pointer;
  font: inherit; font-weight: 600; color: light-dark(#2b63c6, #8db2f7);
}
button.destructive { color: light-dark(#c62828, #f58a8a); }
button:hover, button:active { background: light-dark(#0001, #fff1); }
button:focus-visible { outline: 2px solid; outline-offset: -4px; }`;

/**
 * The preview's stand-in for the phone's alert. A modal dialog lies over everything the app draws, sheets as well,
 * and keeps the focus; a later one lies over an earlier one.
 */
export function showAlert(
  title: string,
  message?: string,
  buttons: AlertButton[] = [{ text: "OK" }],
  onDismiss?: () => void,
): void {
  const wayBack = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === "cancel");
  let answer = onDismiss ?? wayBack?.onPress;

  const host = document.createElement("div");
  const dialog = element("dialog", "", element("style", STYLE), element("h2", title), element("p", message ?? ""));
  const choices = buttons.map(({ text, style = "default", onPress }) => {
    const button = element("button", text);
    button.className = style;
    button.onclick = () => {
      answer = onPress;
      dialog.close();
    };
    return button;
  });
  dialog.append(element("div", "", ...choices));
  dialog.role = "alertdialog";
  dialog.ariaLabel = title;
  dialog.closedBy = onDismiss ? "any" : wayBack ? "closerequest" : "none";
  dialog.onclose = () => {
    host.remove();
    answer?.();
  };

  // A shadow root keeps these few rules to the alert.
  host.attachShadow({ mode: "open" }).append(dialog);
  document.body.append(host);
  dialog.showModal();
}

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text: string, ...children: HTMLElement[]) {
  const made = document.createElement(tag);
  made.append(text, ...children);
  return made;
}
