const STYLE = `
/* What another screen covers keeps its size and its place: long lists would measure nothing and start at the top again. */
[aria-hidden="true"][style*="display: none"] { display: flex !important; visibility: hidden; }
[aria-hidden="true"][style*="display: none"] * { animation-play-state: paused; }

/* Fields of several lines grow with their text, as on the phone. */
textarea { field-sizing: content; }

/* Two fingers on a picture zoom the picture, not the page around it. */
[role="img"] { touch-action: pan-x pan-y; }

/* Two fingers that push Home's pages past the last one don't go back or forward in the browser. */
html { overscroll-behavior-x: none; }`;

/** What the browser needs beside the app's own styles. */
export const PageStyle = () => (
  <style href="page" precedence="default">
    {STYLE}
  </style>
);
