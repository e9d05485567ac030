/** Escape and the browser's own back button. What lies over the app, such as a sheet, comes first. */
export function onBackButton(onBack: () => void): () => void {
  const stopped = new AbortController();
  const { signal } = stopped;
  const use = (event: Event) => {
    if (document.querySelector("dialog:modal")) return;
    event.preventDefault();
    onBack();
  };
  window.addEventListener("keydown", (event) => event.key === "Escape" && use(event), { signal });
  window.navigation?.addEventListener(
    "navigate",
    (event) => event.navigationType === "traverse" && event.cancelable && use(event),
    { signal },
  );
  return () => stopped.abort();
}
