/** Wider than any phone that is held upright. */
const TOO_WIDE = 600;

/** Whether this page is a window of a computer: the app is made for a phone's width. */
export const isTooWide = (): boolean => window.innerWidth > TOO_WIDE && window === window.top && !window.opener;

/** Shows this address in a column as wide as a phone, while the bar above follows where the user goes in it. */
export function showInPhoneFrame(): void {
  const frame = document.createElement("iframe");
  frame.title = "Zovri";
  frame.src = window.location.href;
  frame.allow = "camera; microphone; geolocation; clipboard-write; fullscreen";
  frame.style.cssText = "display: block; width: 430px; height: 100dvh; margin: 0 auto; border: 0";
  document.body.style.background = "#8883";
  document.body.replaceChildren(frame);
  frame.addEventListener("load", () => {
    const { contentWindow: app, contentDocument } = frame;
    const follow = () => window.history.replaceState(null, "", app?.location.href);
    // Where a browser has no such events, the bar keeps the address that it began with.
    (app as { navigation?: EventTarget } | null)?.navigation?.addEventListener("currententrychange", follow);
    document.title = contentDocument?.title ?? "";
  });
}
