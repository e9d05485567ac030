import type { WindowResult } from "./sign-in-window-result";

export const RETURN_LINK = `${window.location.origin}/oauth`;

/** Opens the sign-in page in a window of its own, which hands its answer to this one. */
export async function openSignInWindow(address: string): Promise<WindowResult> {
  const popup = window.open(address, "_blank", "popup,width=460,height=720");
  if (!popup) return { type: "blocked" };
  return new Promise((resolve) => {
    const end = (result: WindowResult) => {
      window.clearInterval(watch);
      window.removeEventListener("message", listen);
      popup.close();
      resolve(result);
    };
    const listen = ({ source, origin, data }: MessageEvent) => {
      if (source === popup && origin === window.location.origin && typeof data?.cameBackTo === "string")
        end({ type: "success", url: data.cameBackTo });
    };
    // A window that the user closes tells nobody.
    const watch = window.setInterval(() => popup.closed && end({ type: "cancel" }), 300);
    window.addEventListener("message", listen);
  });
}

/** In the window that has come back from the sign-in page: gives its address to the one that waits, which closes it. */
export function answerWaitingWindow(): void {
  const { opener, location } = window;
  if (!opener || location.origin + location.pathname !== RETURN_LINK) return;
  // It began with a copy of what that one keeps, and would finish the sign-in itself.
  window.sessionStorage.clear();
  opener.postMessage({ cameBackTo: location.href }, location.origin);
}

/** In this tab, since it alone keeps the sign-in. */
export const openSignInInBrowser = async (address: string): Promise<void> => window.location.assign(address);
