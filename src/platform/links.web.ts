import { showAlert } from "./alert";
import { mayBeOpened } from "./link-kinds";

/** A new tab for a page; calls, texts and e-mails go to the computer's own apps. */
export async function openLink(address: string): Promise<boolean> {
  if (!mayBeOpened(address)) return false;
  if (/^(tel|sms|mailto):/i.test(address)) window.location.assign(address);
  else window.open(address, "_blank", "noopener");
  return true;
}

/** A browser shows the page itself. */
export const openLinkIn = (_app: string, page: string): Promise<boolean> => openLink(page);

/** No page can open a browser's settings. */
export async function openAppSettings(): Promise<void> {
  showAlert("Your browser keeps these settings", "Tap the icon beside the address to change what Zovri may use.");
}
