import type { Instant } from "../../../src/records/time";
import type { ScanPart, ScanPhoto } from "../../../src/records/venue-scans";
import type { Row } from "../../engine/table";

/** A scan as the business keeps it. */
export interface StoredScan extends Row {
  name?: string;
  venueId?: string;
  zoneId?: string;
  at: Instant;
  /** The member of staff who made it. */
  userId?: string;
  seconds?: number;
  area?: number;
  lined?: boolean;
  parts: Partial<Record<ScanPart, StoredPart>>;
  photos: Omit<ScanPhoto, "url">[];
}

interface StoredPart {
  bytes: number;
  /** It is on its way from the phone until then. */
  arrivesAt?: Instant;
}
