import type { Edge, Entity } from "../../../src/records/entities";
import type { ClockTime, Instant } from "../../../src/records/time";
import type { VanAddress, VenueContact } from "../../../src/records/venues";

/** Putting a line up. It is done on the job's next install day, unless it was put on another or at a time of its own. */
export interface InstallStep {
  id: string;
  name: string;
  dayId?: string;
  from?: ClockTime;
  to?: ClockTime;
}

/** A record as the business keeps it, with where it belongs. */
export interface StoredEntity extends Entity {
  /** What it stands under: a job's customer, a line's job, a part's line, a zone's venue. */
  parentId?: string;
  /** Where a job is. */
  venueId?: string;
  zoneId?: string;
  /** Where the van goes, for a venue or a zone. */
  vanAddresses?: VanAddress[];
  /** Whom to ask at a venue. */
  contacts?: (VenueContact & { id: string })[];
  /** The companies or people of a group. */
  memberIds?: string[];
  /** Of a line. */
  installSteps?: InstallStep[];
  changedAt: Instant;
}

/** A link between two of them. */
export interface StoredLink extends Edge {
  fromId: string;
  toId: string;
}
