import { format } from "date-fns/format";
import { isSameDay } from "date-fns/isSameDay";
import {
  type CrewPerson,
  type LastPlace,
  metresBetween,
  type Place,
  type TrailStop,
} from "../../../src/records/location";
import type { Instant } from "../../../src/records/time";
import type { Staff } from "../../engine/staff";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { roles } from "../orgs/tables";
import type { KeptPoint } from "./rows";
import { appUses, points, sharings } from "./tables";

/** In metres a second; nobody walks so fast. */
const DRIVING = 4;
/** In metres. */
const NEAR = 300;
/** In milliseconds; nobody is taken to be on the road still after so long. */
const STILL = 30 * 60_000;

/** What is kept of where somebody was, oldest first. */
export const pointsOf = (staffId: string, { list }: Visit): KeptPoint[] =>
  list(points, { staffId }).sort((a, b) => a.at - b.at);

type Venue = NonNullable<TrailStop["venue"]>;

/** The venue that somebody stands at, if any. */
function venueAt(point: Place, { list }: Visit): Venue | undefined {
  const near = list(entities, { kind: "venue" })
    .map(({ _id, name, attributes = {} }) => {
      const { lat, lng } = attributes;
      const isOnMap = typeof lat === "number" && typeof lng === "number";
      return { venue: { _id, name }, metres: isOnMap ? metresBetween(point, { lat, lng }) : Number.POSITIVE_INFINITY };
    })
    .filter(({ metres }) => metres <= NEAR)
    .sort((a, b) => a.metres - b.metres);
  return near[0]?.venue;
}

const clockText = (at: Instant) => format(at, "h:mm a").toLowerCase();

/** Today's venues in the order in which somebody came to them. */
export function trailOf(staffId: string, visit: Visit): TrailStop[] {
  const stops: { venue: Venue; from: Instant; to: Instant }[] = [];
  let isThere = false;
  for (const point of pointsOf(staffId, visit).filter(({ at }) => isSameDay(at, visit.now))) {
    const venue = venueAt(point, visit);
    const last = stops.at(-1);
    if (venue && isThere && last?.venue._id === venue._id) last.to = point.at;
    else if (venue) stops.push({ venue, from: point.at, to: point.at });
    isThere = !!venue;
  }
  return stops.map(({ venue, from, to }) => ({
    venue,
    fromText: clockText(from),
    toText: clockText(to),
  }));
}

function lastPlaceOf(staffId: string, visit: Visit): LastPlace | undefined {
  const last = pointsOf(staffId, visit).at(-1);
  if (!last) return undefined;
  const { at, lat, lng, speed = 0 } = last;
  const driving = speed > DRIVING && visit.now - at < STILL;
  const venue = driving ? undefined : venueAt(last, visit);
  return { at, lat, lng, driving, near: venue && { name: venue.name } };
}

/** One of the staff, as those see them who lead the business. */
export function crewPerson({ _id: userId, name, roleKey }: Staff, visit: Visit): CrewPerson {
  const { deviceId, stoppedAt } = visit.see(sharings, userId) ?? {};
  const sharing = deviceId !== undefined;
  const lastUsed = visit.see(appUses, userId)?.at;
  return {
    userId,
    name,
    role: visit.see(roles, roleKey)?.name,
    sharing,
    last: sharing ? lastPlaceOf(userId, visit) : undefined,
    app: { signedIn: lastUsed !== undefined, lastUsed },
    stoppedAt,
  };
}
