import { crc32 } from "node:zlib";
import type { Addresses } from "../../engine/addresses";
import { Refusal } from "../../engine/answers";
import { drawnPhoto } from "../drive/drawn-pictures";

/** Like the drives, pictures of streets are found for places with a number. */
const isFound = (address: string) => /\d/.test(address);

/** Somewhere in Sydney, and for each address always the same. */
function spotOf(address: string) {
  const seed = crc32(address) >>> 0;
  return { lat: -33.95 + (seed % 1000) / 5000, lng: 151 + (seed % 977) / 4000, heading: seed % 360 };
}

export const geoAddresses: Addresses = {
  "GET /api/geo/streetview": (_visit, request) => {
    const { searchParams } = new URL(request.url);
    const address = searchParams.get("address") ?? "";
    if (searchParams.has("meta")) return Response.json({ spot: isFound(address) ? spotOf(address) : null });
    if (!isFound(address)) throw new Refusal(404, "There is no picture of this street.");
    const headers = { "content-type": "image/png", "cache-control": "private, max-age=604800" };
    return new Response(drawnPhoto(address), { headers });
  },
};
