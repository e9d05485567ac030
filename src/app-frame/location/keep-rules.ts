import { type LocationPoint, metresBetween, type Place, type SharingSchedule } from "@/records/location";

/** How near a site counts as on it. */
const NEAR_METRES = 300;
/** How long after a point on a site the next one may still be kept. */
const STAY_ON_MS = 6 * 60 * 60_000;
/** How long after its arrival the phone trusts a schedule. */
export const SCHEDULE_TRUST_MS = 30 * 60_000;

const onASite = (sites: Place[] | undefined, point: Place): boolean =>
  sites?.some((site) => metresBetween(site, point) <= NEAR_METRES) ?? false;

/** Why a point inside the schedule's span is wanted, if it is. */
function keepReason(
  point: LocationPoint,
  { windows = [], always, sites }: SharingSchedule,
  lastKept?: LocationPoint,
): "window" | "always" | "on-site" | undefined {
  if (windows.some(({ from, to }) => from <= point.at && point.at < to)) return "window";
  if (always) return "always";
  // Whoever was on a site is followed until the first point off it, so that the server sees them leave.
  const isNext = lastKept && lastKept.at <= point.at && point.at - lastKept.at <= STAY_ON_MS;
  if (isNext && onASite(sites, lastKept)) return "on-site";
  return undefined;
}

/** Whether the phone may send a point. Only "drop" holds it back: whenever the phone can't tell, the server decides. */
export function phoneKeeps(
  point: LocationPoint,
  schedule?: SharingSchedule,
  lastKept?: LocationPoint,
): "keep" | "drop" | "can't tell" {
  if (!schedule?.windows || point.at < schedule.from || point.at >= schedule.to) return "can't tell";
  return keepReason(point, schedule, lastKept) ? "keep" : "drop";
}
