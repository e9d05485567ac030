import { element, showOverApp } from "./system-dialog.web";

const STYLE = `
dialog { width: 100vw; height: 100dvh; max-width: none; max-height: none; padding: 0; border: 0; background: #101114; }
dialog:focus { outline: none; }`;

/** Fills the browser's page with that of a ring, over everything the app draws. `press` hears of its buttons. */
export function openRingScreen(page: string, press: (id: string) => void) {
  const dialog = element("dialog", "");
  dialog.ariaLabel = "Zovri is calling";
  dialog.tabIndex = -1;
  dialog.onclick = (event) => {
    const link = event.target instanceof Element && event.target.closest("a");
    if (!link) return;
    event.preventDefault();
    press(link.href.replace("ring:", ""));
  };
  dialog.oncancel = (event) => {
    event.preventDefault();
    press("close");
  };
  const draw = (page: string) => {
    dialog.innerHTML = page;
    // Not a button: whoever is typing when it rings must not answer it by that.
    dialog.focus();
  };
  showOverApp(dialog, STYLE);
  draw(page);
  return { draw, close: () => dialog.close() };
}
