import type { FetchedFile } from "./download-types";

/** What a browser shows without running it: a page or an SVG picture could act as the signed-in user. */
const SHOWN = /^(application\/pdf|image\/(png|jpeg|gif|webp|avif)|(video|audio)\/[\w.+-]+|text\/plain)(;|$)/;

/** Shows a fetched file in a new tab; fails when the browser can't, or when it lets none be opened. */
export async function previewFile({ address, shownAs = "" }: FetchedFile, _mimeType?: string): Promise<void> {
  if (!SHOWN.test(shownAs) || !window.open(address, "_blank")) throw new Error("The browser can't show this file.");
}
