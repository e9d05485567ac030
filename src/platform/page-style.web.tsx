/**
 * Adjusts the browser's own behaviour through one style element, which React moves to the head and
 * keeps single by its `href`. A covered screen carries an inline `display: none`, which only
 * `!important` can beat; `visibility: hidden` then keeps it unseen and out of reach of the focus,
 * while its layout stays. `:where` adds no specificity, so a class that sets its own outline still
 * wins.
 */
const STYLE = `
/* A computer's scroll bars are dark with the app. A page in a frame keeps its own ground. */
:root { color-scheme: light dark; }
iframe { color-scheme: light; }

/* What another screen covers keeps its size and its place: long lists would measure nothing and start at the top again. */
[aria-hidden="true"][style*="display: none"] { display: flex !important; visibility: hidden; }
[aria-hidden="true"][style*="display: none"] * { animation-play-state: paused; }

/* Fields of several lines grow with their text, as on the phone. */
textarea { field-sizing: content; }

/* Around its own line, the browser draws a white one in the dark scheme. */
:where(input:focus-visible, textarea:focus-visible) { outline-style: solid; outline-width: 2px; outline-offset: -1px; }

/* The header's arrow takes a thumb, as on the phone. */
a[aria-label$=", back"]::before { content: ""; position: absolute; inset: -9px -10px; }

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
