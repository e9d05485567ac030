import { type Addresses, anyone } from "../../engine/addresses";
import { page } from "../../engine/page";
import { Refusal } from "../../engine/refusal";
import { type Box, modelOf } from "../../engine/small-model";
import type { Visit } from "../../engine/store";
import { drawnPhoto } from "../drive/drawn-pictures";
import { venueScans } from "./tables";

export const urlOf = (scanId: string, file: string, { origin }: Visit) => `${origin}/api/scans/${scanId}/${file}`;

/** What was scanned. Links to it also open outside of the app, so they ask for no sign-in. */
export const scanFiles: Addresses = {
  "GET /api/scans/:scan/photos/:photo": anyone(
    (_server, _request, scan, photo) =>
      new Response(drawnPhoto(`${scan} ${photo}`), { headers: { "content-type": "image/png" } }),
  ),

  "GET /api/scans/:scan/video": anyone(() =>
    page("Video", "<h1>The video of the room</h1><p>The sample business has no film of it to show.</p>"),
  ),

  "GET /api/scans/:scan/roomModel": anyone(({ store }, _request, id = "") => {
    const scan = store.find(venueScans, id);
    if (!scan) throw new Refusal(404, "This scan isn't here any more.");
    return modelOf(roomOf(Math.sqrt(scan.area ?? 30)));
  }),
};

/** A square floor with two walls and a counter on it. */
const roomOf = (side: number): Box[] => [
  { at: [0, 0], size: [side, 0.05, side] },
  { at: [0, -side / 2], size: [side, 2.7, 0.1] },
  { at: [-side / 2, 0], size: [0.1, 2.7, side] },
  { at: [side / 4, 0], size: [0.6, 1.1, side / 3] },
];
