import { joined } from "@/words/joined";
import type { PageSource } from "./web-page-rules";

/** What the phone's web view gives a page: a way to write to the app, its answers, and no link followed unasked. */
const BRIDGE = `
  window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, "*") };
  addEventListener("message", ({ source, data }) => {
    if (source === parent) document.dispatchEvent(new MessageEvent("message", { data }));
  });
  addEventListener("scroll", () => parent.postMessage({ top: scrollY }, "*"));
  addEventListener("click", (event) => {
    const link = event.target.closest("a[href]");
    if (!link) return;
    event.preventDefault();
    if (!link.getAttribute("href").startsWith("#")) parent.postMessage({ link: link.href }, "*");
    else document.getElementById(link.hash.slice(1))?.scrollIntoView();
  });`;

/** Lets the bridge run where the page's own scripts may not. */
const PASS = crypto.randomUUID();

/** HTML that we hand to a sandboxed frame. */
export function framedHtml({ html, base, scripts }: Extract<PageSource, { html: string }>): string {
  return joined(
    [
      "<!doctype html>",
      base && `<base href="${new URL(base).href}">`,
      !scripts && `<meta http-equiv="Content-Security-Policy" content="script-src 'nonce-${PASS}'">`,
      `<script nonce="${PASS}">${BRIDGE}</script>`,
      html,
    ],
    "",
  );
}
