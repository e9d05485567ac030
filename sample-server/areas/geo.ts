import { crc32 } from "node:zlib";
import type { geoCalls } from "../../src/server-calls/geo";
import type { Answers } from "../engine/answers";
import { Refusal } from "../engine/refusal";
import { drawnPhoto } from "./drive/drawn-pictures";
import { org } from "./orgs/tables";

const AT_ONCE = 25;

export const geoAnswers: Answers<typeof geoCalls> = {
  "geo:travelTimes": ({ to }, { see, now }) => {
    if (to.length > AT_ONCE) throw new Refusal(400, `Ask for ${AT_ONCE} places at a time.`);
    return {
      from: see(org, "org")?.address,
      times: Object.fromEntries(to.map((place) => [place, isFound(place) ? driveTo(place, now) : null])),
    };
  },

  /** A picture of a street, or with `meta` where it is taken from. */
  "GET /api/geo/streetview": (_visit, request) => {
    const { searchParams } = new URL(request.url);
    const address = searchParams.get("address") ?? "";
    if (searchParams.has("meta")) return Response.json({ spot: isFound(address) ? spotOf(address) : null });
    if (!isFound(address)) throw new Refusal(404, "There is no picture of this street.");
    const headers = { "content-type": "image/png", "cache-control": "private, max-age=604800" };
    return new Response(drawnPhoto(address), { headers });
  },
};

/** Only places with a number are found. */
const isFound = (place: string) => /\d/.test(place);

/** Always the same for the same text. */
const seedOf = (text: string) => crc32(text) >>> 0;

/** Where the workshop drives to, by the kilometres from Marrickville. */
const SUBURBS: [km: number, suburbs: string[]][] = [
  [1, ["Marrickville"]],
  [5, ["Newtown", "Alexandria", "Eveleigh", "Annandale", "Leichhardt", "Mascot"]],
  [8, ["Pyrmont", "Ultimo", "Sydney", "Birchgrove", "Drummoyne"]],
  [12, ["Coogee", "Double Bay", "North Sydney"]],
  [20, ["Eastwood", "Kirrawee", "Moorebank"]],
  [28, ["Cabramatta", "Fairfield"]],
  [35, ["Mona Vale", "North Narrabeen", "Parklea"]],
  [54, ["Penrith"]],
];

/** The same place is always as far away, however its address is written; the traffic changes from hour to hour. */
function driveTo(place: string, now: number) {
  const street = place.replace(/ NSW.*$/s, "").trim();
  const known = SUBURBS.flatMap(([, suburbs]) => suburbs).filter((suburb) => street.endsWith(suburb));
  const suburb = known.sort((one, other) => other.length - one.length)[0] ?? street.split(/[\n,]/).at(-1)?.trim() ?? "";
  // Any other one is somewhere between them.
  const [away] = SUBURBS.find(([, suburbs]) => suburbs.includes(suburb)) ?? [10 + (seedOf(suburb) % 15)];
  const km = away + (seedOf(suburb) % 10) / 10;
  const usualMinutes = Math.round(4 + km * 1.4);
  const traffic = seedOf(suburb + new Date(now).getHours()) % 3;
  return { km, usualMinutes, minutes: usualMinutes + Math.round((usualMinutes * traffic) / 5), checkedAt: now };
}

/** Somewhere in Sydney. */
function spotOf(address: string) {
  const seed = seedOf(address);
  return { lat: -33.95 + (seed % 1000) / 5000, lng: 151 + (seed % 977) / 4000, heading: seed % 360 };
}
