import type { VenueScan, VenueScanEntry } from "@/records/venue-scans";
import { answers, flag, mutation, nullable, optional, query, text } from "./call";

/** Scans of rooms. */
export const venueScansCalls = {
  /** Null once it is gone. */
  "venueScans:get": query({ scanId: text }, answers<VenueScan | null>()),
  /** Those of a venue with its zones, those of one zone, or those that haven't been put anywhere. */
  "venueScans:list": query(
    { venueId: optional(text), zoneId: optional(text), unplaced: optional(flag) },
    answers<VenueScanEntry[]>(),
  ),
  /** Names a scan, or puts it at a venue, where null is the whole venue. */
  "venueScans:update": mutation({
    scanId: text,
    name: optional(text),
    venueId: optional(text),
    zoneId: optional(nullable(text)),
  }),
  /** For 30 days the server can bring it back. */
  "venueScans:remove": mutation({ scanId: text }),
};
