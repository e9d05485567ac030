// Runs in the page, before the app: its text is as large as with the phone's setting for it, `window.textSize` times.

const adjust = (element, size) => element.style.setProperty("text-size-adjust", `${size * 100}%`, "important");

/** How much larger a text may get; the app's own limits show in React's notes on an element alone. */
function mostFor(element) {
  const notes = Object.keys(element).find((key) => key.startsWith("__reactFiber$"));
  for (let part = element[notes]?.return; part && typeof part.type !== "string"; part = part.return) {
    const { allowFontScaling, maxFontSizeMultiplier } = part.memoizedProps ?? {};
    if (allowFontScaling === false) return 1;
    if (maxFontSizeMultiplier) return maxFontSizeMultiplier;
  }
  return Number.POSITIVE_INFINITY;
}

function keepLimits() {
  for (const element of document.querySelectorAll("[dir=auto], [dir=auto] span")) {
    const most = mostFor(element);
    if (most < window.textSize) adjust(element, most);
  }
}

document.addEventListener(
  "readystatechange",
  () => {
    adjust(document.documentElement, window.textSize);
    new MutationObserver(keepLimits).observe(document.body, { childList: true, subtree: true });
  },
  { once: true },
);
