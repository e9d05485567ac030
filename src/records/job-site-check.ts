import type { Day } from "./time";
import type { VenueSite } from "./venue-site";

/** Something known about the place, the vehicle or the lines that bears on the install. */
export interface SiteFinding {
  what: string;
  todo: string;
  /** "stop", "warn", or anything else for a plain note. */
  level: string;
}

export interface VehicleForSite {
  _id: string;
  name: string;
  /** Whether it clears the dock. */
  fits: boolean;
  /** The reasons why it doesn't. */
  why: string[];
}

/** Somebody who has done the induction of a site. */
export interface InductedPerson {
  name: string;
  /** The induction still holds. */
  current: boolean;
  expiresOn?: Day;
}

/** What the server knows before an install day that could stop it. */
export interface JobSiteCheck {
  venue: { _id: string; name: string };
  zone?: { _id: string; name: string };
  site: Pick<VenueSite, "induction">;
  checks: SiteFinding[];
  vehicles: VehicleForSite[];
  /** The one picked for the job. */
  vehicleId?: string;
  inducted: InductedPerson[];
}
