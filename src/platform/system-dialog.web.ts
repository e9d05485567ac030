import { SYSTEM_FONT } from "@/words/system-font";
import { UNREAD } from "./second-tap";

/** The colours are the phone's own, as on a phone, where its dialogs don't wear the app's theme. */
const STYLE = `
dialog {
  box-sizing: border-box; width: min(312px, 100vw - 48px); max-height: 80vh; padding: 24px 24px 16px;
  border: 0; border-radius: 28px; color-scheme: light dark;
  background: light-dark(#fff, #26282f); color: light-dark(#1b1c20, #e6e8ee);
  font: 15px/21px ${SYSTEM_FONT}; overflow-wrap: anywhere;
}
dialog::backdrop { background: #0008; }
h2 { margin: 0 0 12px; font-size: 20px; line-height: 26px; font-weight: 600; }
.buttons { display: flex; flex-wrap: wrap-reverse; justify-content: flex-end; gap: 4px 8px; margin: 16px -12px 0 0; }
.buttons { animation: unread ${UNREAD}ms; }
@keyframes unread { from, to { pointer-events: none; } }
button {
  min-height: 48px; padding: 0 12px; border: 0; border-radius: 24px; background: none; cursor: pointer;
  font: inherit; font-weight: 600; color: light-dark(#2b63c6, #8db2f7);
}
button:hover, button:active { background: light-dark(#0001, #fff1); }
button:focus-visible { outline: 2px solid; outline-offset: -4px; }`;

/** Shows one of the preview's stand-ins for the phone's own dialogs. */
export const showSystemDialog = (dialog: HTMLDialogElement, style = ""): void => showOverApp(dialog, STYLE + style);

/**
 * Shows a dialog over everything the app draws, sheets as well, until it is closed. It keeps the focus; a later one
 * lies over an earlier one.
 */
export function showOverApp(dialog: HTMLDialogElement, style: string): void {
  const host = document.createElement("div");
  dialog.addEventListener("close", () => host.remove());
  // A shadow root keeps these few rules to the dialog.
  host.attachShadow({ mode: "open" }).append(element("style", style), dialog);
  document.body.append(host);
  if (dialog.closedBy === "any") closeFromNextTouch(dialog);
  dialog.showModal();
}

/**
 * What comes up while a row is held would go again as soon as the finger lifts beside it, and with the second of two
 * quick taps.
 */
function closeFromNextTouch(dialog: HTMLDialogElement): void {
  dialog.closedBy = "closerequest";
  const allow = () => {
    dialog.closedBy = "any";
  };
  setTimeout(() => window.addEventListener("pointerdown", allow, { capture: true, once: true }), UNREAD);
}

export function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text: string, ...children: HTMLElement[]) {
  const made = document.createElement(tag);
  made.append(text, ...children);
  return made;
}

/** The row of buttons at the foot of a dialog. */
export function buttonRow(...buttons: HTMLElement[]): HTMLElement {
  const row = element("div", "", ...buttons);
  row.className = "buttons";
  return row;
}
