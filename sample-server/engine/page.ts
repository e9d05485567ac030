/*
 * Builds small web pages as complete responses, with the style inside the page so that it needs no
 * second request. `page` puts title and body in as they are, so plain text goes through `escaped`
 * first. That replaces `&` before `<`: "a<b" becomes "a&lt;b", while the other way round it would
 * end as "a&amp;lt;b".
 */
import { SYSTEM_FONT } from "../../src/words/system-font";

/**
 * Dark mode changes only the variables, so a colour written straight into a rule would stay the
 * same in both. The column is as wide as the screen allows, up to 26rem.
 */
const STYLE = `
:root { color-scheme: light dark; --bg: #f4f5f7; --card: #fff; --text: #16181d; --muted: #5f6673; --line: #e2e5ea; --accent: #4f46e5 }
@media (prefers-color-scheme: dark) {
  :root { --bg: #0f1115; --card: #1a1d23; --text: #f2f3f5; --muted: #a0a7b4; --line: #2b3038; --accent: #a5b4fc }
}
* { box-sizing: border-box }
body { margin: 0; min-height: 100dvh; display: grid; place-content: center; grid-template-columns: min(100%, 26rem);
  padding: 2rem 1.25rem; background: var(--bg); color: var(--text); font: 1rem/1.5 ${SYSTEM_FONT} }
h1 { margin: 0; font-size: 1.75rem; line-height: 1.2; letter-spacing: -0.02em }
p { margin: .5rem 0 1.5rem; color: var(--muted) }
nav { display: grid; gap: .75rem }
a, button { display: grid; padding: .875rem 1rem; min-height: 4rem; border: 1px solid var(--line); border-radius: .875rem;
  background: var(--card); color: inherit; text-decoration: none; overflow-wrap: anywhere }
button { width: 100%; align-items: center; font: inherit; font-weight: 600; text-align: start; cursor: pointer }
a:hover, a:focus-visible, button:hover, button:focus-visible { border-color: var(--accent); outline: none }
a span, footer { color: var(--muted); font-size: .875rem }
footer { margin-top: 1.5rem }
`;

/** A text as it stands in HTML. */
export const escaped = (text: string): string => text.replace(/&/g, "&amp;").replace(/</g, "&lt;");

/** A small web page of the business's. The caller has made its texts safe for HTML. */
export const page = (title: string, body: string, status = 200): Response =>
  new Response(
    `<!doctype html><html lang="en-AU"><meta charset="utf-8"><meta name="viewport" content="width=device-width">` +
      `<title>${title}</title><style>${STYLE}</style><body><main>${body}</main></body></html>`,
    { status, headers: { "content-type": "text/html; charset=utf-8" } },
  );
