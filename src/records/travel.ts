import type { Instant } from "./time";

/** One drive from the business to a place, worked out by the server. */
export interface TravelTime {
  /** Now, with the traffic. */
  minutes: number;
  usualMinutes: number;
  km: number;
  checkedAt: Instant;
}
