import { crc32 } from "node:zlib";
import { metresBetween, type Place } from "../../src/records/location";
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

const WORKSHOP: Place = { lat: -33.9093, lng: 151.1637 };

/** Where the workshop drives to, and the middle of each. */
const SUBURBS: [suburb: string, lat: number, lng: number][] = [
  ["Marrickville", -33.911, 151.155],
  ["Newtown", -33.898, 151.179],
  ["Alexandria", -33.91, 151.194],
  ["Eveleigh", -33.896, 151.191],
  ["Annandale", -33.881, 151.17],
  ["Leichhardt", -33.883, 151.157],
  ["Mascot", -33.926, 151.193],
  ["Pyrmont", -33.87, 151.194],
  ["Ultimo", -33.879, 151.197],
  ["Sydney", -33.868, 151.209],
  ["Birchgrove", -33.85, 151.181],
  ["Drummoyne", -33.852, 151.154],
  ["Coogee", -33.92, 151.255],
  ["Double Bay", -33.878, 151.243],
  ["North Sydney", -33.839, 151.207],
  ["Eastwood", -33.79, 151.081],
  ["Kirrawee", -34.034, 151.071],
  ["Moorebank", -33.944, 150.938],
  ["Cabramatta", -33.895, 150.936],
  ["Fairfield", -33.871, 150.957],
  ["Mona Vale", -33.677, 151.303],
  ["North Narrabeen", -33.702, 151.292],
  ["Parklea", -33.727, 150.932],
  ["Penrith", -33.751, 150.694],
];

/** The suburb of an address, or of a point on the map: "-33.87,151.19". */
function suburbOf(place: string): string {
  const [, lat, lng] = /^(-?\d+\.\d+), ?(\d+\.\d+)$/.exec(place) ?? [];
  if (lat && lng) {
    const away = ([, ...middle]: (typeof SUBURBS)[number]) =>
      metresBetween({ lat: middle[0], lng: middle[1] }, { lat: Number(lat), lng: Number(lng) });
    return [...SUBURBS].sort((one, other) => away(one) - away(other))[0]?.[0] ?? "";
  }
  const street = place.replace(/ NSW.*$/s, "").trim();
  const known = SUBURBS.map(([suburb]) => suburb).filter((suburb) => street.endsWith(suburb));
  return known.sort((one, other) => other.length - one.length)[0] ?? street.split(/[\n,]/).at(-1)?.trim() ?? "";
}

/** The same place is always as far away, however it is written; the traffic changes from hour to hour. */
function driveTo(place: string, now: number) {
  const suburb = suburbOf(place);
  const [, lat, lng] = SUBURBS.find(([name]) => name === suburb) ?? [];
  // A road is a third longer than the straight line. Any other suburb is somewhere between these.
  const km =
    lat && lng ? Math.round(metresBetween(WORKSHOP, { lat, lng }) / 75) / 10 : 10 + (seedOf(suburb) % 150) / 10;
  const usualMinutes = Math.round(4 + km * 1.4);
  const traffic = seedOf(suburb + new Date(now).getHours()) % 3;
  return { km, usualMinutes, minutes: usualMinutes + Math.round((usualMinutes * traffic) / 5), checkedAt: now };
}

/** Somewhere in Sydney. */
function spotOf(address: string) {
  const seed = seedOf(address);
  return { lat: -33.95 + (seed % 1000) / 5000, lng: 151 + (seed % 977) / 4000, heading: seed % 360 };
}
