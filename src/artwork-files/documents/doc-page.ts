import type { DriveReading } from "@/records/file-readings";
import { inHtml } from "@/words/in-html";
import { SYSTEM_FONT } from "@/words/system-font";

/** Nothing in a document may fetch anything or run. */
const POLICY = "default-src 'none'; style-src 'unsafe-inline'; img-src data:; base-uri 'none'; form-action 'none'";

const STYLE = `
  body { margin: 0; padding: 20px 16px 40px; background: #fff; color: #1f2937;
    font: 16px/1.55 ${SYSTEM_FONT}; overflow-wrap: anywhere; -webkit-text-size-adjust: 100%; }
  h1, h2, h3 { line-height: 1.25; }
  a { color: inherit; }
  img { max-width: 100%; height: auto; }
  table { width: 100%; border-collapse: collapse; font-size: 14px; }
  td, th { padding: 6px 8px; border: 1px solid #cbd5e1; text-align: left; vertical-align: top; }`;

const paragraphs = (text: string) =>
  text
    .split(/[\r\n]+/)
    .map((piece) => `<p>${inHtml(piece)}</p>`)
    .join("\n");

/** A document as a web page to read on a phone. */
export const docPage = ({ rich, text = "" }: DriveReading): string =>
  `<!doctype html><html><head><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${POLICY}">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=5">
<style>${STYLE}</style></head><body>${rich || paragraphs(text)}</body></html>`;
