/** A screen that has just closed over this one still takes its step back in the browser's history. */
const UNTIL_CLOSED = 300;

/** The phone's own dialogs keep to themselves, each in a host beside the app. */
const isUnderDialog = () =>
  [document, ...Array.from(document.body.children, ({ shadowRoot }) => shadowRoot)].some((root) =>
    root?.querySelector("dialog:modal"),
  );

/** Escape and the browser's own back button. What lies over the app, such as a sheet, comes first. */
export function onBackButton(onBack: () => void): () => void {
  const stopped = new AbortController();
  const { signal } = stopped;
  const start = performance.now();
  const use = (event: Event) => {
    if (isUnderDialog()) return;
    event.preventDefault();
    onBack();
  };
  window.addEventListener("keydown", (event) => event.key === "Escape" && use(event), { signal });
  window.navigation?.addEventListener(
    "navigate",
    (event) => {
      const isTap = event.navigationType === "traverse" && performance.now() - start > UNTIL_CLOSED;
      if (isTap && event.cancelable) use(event);
    },
    { signal },
  );
  return () => stopped.abort();
}
