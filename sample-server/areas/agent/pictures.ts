/*
 * Draws a picture for what was asked, stores it under a new file id and shows it by that id's
 * address.
 */
import { drawnPhoto } from "../drive/drawn-pictures";
import type { Answer, Asked } from "./asked";
import { say } from "./turns";

/** The picture is kept like any file of a conversation. */
export function drawPicture({ text, visit: { uploads, origin } }: Asked): Answer {
  // The earliest match counts: "Draw me a van!" gives "van", and a bare "picture" falls back to
  // "sign".
  const what = /\b(?:of|draw(?: me)?) (?:an? )?(.+?)[.!?]?$/i.exec(text)?.[1] ?? "sign";
  const name = `${what.slice(0, 40)}.png`;
  const bytes = drawnPhoto(what);
  const { fileId, key } = uploads.announce({ name, mimeType: "image/png" }, bytes.length, origin);
  uploads.putWhole(key, bytes);
  uploads.commit(fileId, key);
  const picture = { fileId, url: `/api/drive/${fileId}`, name, width: 1200, height: 900 };
  return [{ does: "draw", picture, takes: 4_000 }, say("There it is. Tell me what to change.")];
}
