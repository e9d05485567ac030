import type { Edge, Entity } from "../../../src/records/entities";
import type { Instant } from "../../../src/records/time";
import type { VanAddress, VenueContact } from "../../../src/records/venues";

/** A record as the business keeps it, with where it belongs. A line's phase follows from its steps. */
export interface StoredEntity extends Omit<Entity, "phase"> {
  /** What it stands under: a job's customer, a line's job, a part's line, a zone's venue. */
  parentId?: string;
  /** Where a job is. */
  venueId?: string;
  zoneId?: string;
  /** The address that a job has kept from a venue it was taken off. */
  leftSite?: string;
  /** Where the van goes, for a venue or a zone. */
  vanAddresses?: VanAddress[];
  /** Whom to ask at a venue. */
  contacts?: (VenueContact & { id: string })[];
  /** The companies or people of a group. */
  memberIds?: string[];
  /** When the customer asked for a job, and whether they have asked again since. */
  askedAt?: Instant;
  chased?: boolean;
  /** When a line was put on its job; those of the sample have always been there. */
  addedAt?: Instant;
  changedAt: Instant;
}

/** A link between two of them. */
export interface StoredLink extends Edge {
  fromId: string;
  toId: string;
}
