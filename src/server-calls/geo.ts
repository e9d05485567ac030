/*
 * Declares one query for travel times to several places, where a place's time may be null.
 */
import type { TravelTime } from "@/records/travel";
import { answers, listOf, query, text } from "./call";

export const geoCalls = {
  /** At most 25 places at once. */
  "geo:travelTimes": query(
    { to: listOf(text) },
    answers<{ times: Record<string, TravelTime | null>; from?: string }>(),
  ),
};
