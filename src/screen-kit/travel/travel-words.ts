import type { TravelTime } from "@/records/travel";
import { inDigits } from "@/words/counted";

/** "25 min", "1 hr 5 min" */
export function driveLabel(minutes: number): string {
  const whole = Math.max(1, Math.round(minutes));
  if (whole < 60) return `${whole} min`;
  const rest = whole % 60;
  return `${Math.floor(whole / 60)} hr${rest ? ` ${rest} min` : ""}`;
}

/** "4.5 km", "18 km" */
export const kmLabel = (km: number) => `${inDigits(km, km < 10 ? 1 : 0)} km`;

/** At least 5 minutes and a fifth more than usual. */
export function trafficIsSlow({ minutes, usualMinutes }: TravelTime): boolean {
  const extra = minutes - usualMinutes;
  return extra >= 5 && extra * 5 >= usualMinutes;
}

/** The drive as a screen reader says it: "About 40 min by car with the traffic now (usually 25 min), 18 km". */
export function driveSaying(time: TravelTime, from?: string): string {
  const usually = trafficIsSlow(time) ? ` (usually ${driveLabel(time.usualMinutes)})` : "";
  const start = from ? ` from ${from}` : "";
  return `About ${driveLabel(time.minutes)} by car with the traffic now${usually}, ${kmLabel(time.km)}${start}`;
}

/** An address in one line, as it also names its place to the server. */
export const placeLine = (address: string) =>
  address
    .trim()
    .replace(/[\s,]*[\r\n][\s,]*/g, ", ")
    .replace(/\s+/g, " ")
    .slice(0, 300);
