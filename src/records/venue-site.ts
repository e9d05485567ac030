import type { OpenHours } from "./opening-hours";
import type { Day } from "./time";

/*
 * What a crew needs to know to get into a place and work there. A member that is missing is one that nobody has said.
 * Sizes are in millimetres, weights in kilograms.
 */

export interface LoadingDock {
  /** Stays the same for good: zones name the dock by it. */
  id?: string;
  name?: string;
  address?: string;
  /** How to get in. */
  entry?: string;
  max_height_mm?: number;
  max_length_mm?: number;
  max_width_mm?: number;
  max_gross_kg?: number;
  hours?: OpenHours[];
  max_stay_min?: number;
  tail_lift_needed?: boolean;
  forklift?: "yes" | "on_request" | "no";
  trolleys?: "provided" | "bring_own";
  note?: string;
  /** The sizes need checking; never false. */
  verify?: true;
}

export interface GoodsLift {
  /** Stays the same for good: zones name the lift by it. */
  id?: string;
  name?: string;
  door_width_mm?: number;
  door_height_mm?: number;
  car_width_mm?: number;
  car_depth_mm?: number;
  car_height_mm?: number;
  capacity_kg?: number;
  operated_by?: string;
  /** When it can't be used. */
  locked?: OpenHours[];
  note?: string;
  /** The sizes need checking; never false. */
  verify?: true;
}

/** Something that was measured there: a door, a stair riser, a window. */
export interface SiteSurface {
  name?: string;
  width_mm?: number;
  height_mm?: number;
  quantity?: number;
  /** Where the template file is. */
  template?: string;
  note?: string;
}

export interface SiteBooking {
  needed?: boolean;
  lead_hours?: number;
  /** What or who it is booked with. */
  system?: string;
  how?: string;
  url?: string;
  note?: string;
}

export interface SiteInduction {
  needed?: boolean;
  /** Which one. */
  system?: string;
  url?: string;
  valid_months?: number;
  /** How long it takes to get one. */
  lead_days?: number;
  each_person?: boolean;
  note?: string;
}

export interface SiteParking {
  on_site?: "yes" | "limited" | "no";
  where?: string;
  note?: string;
}

export interface SiteRules {
  /** What to wear. */
  ppe?: string[];
  sign_in?: string;
  escorted?: boolean;
  min_age?: number;
  /** Nothing may be fixed to walls, floors or glass. */
  no_fixings?: boolean;
  heritage?: boolean;
  /** When contractors get in. */
  hours?: OpenHours[];
  /** When everything must be out: "02:00". */
  bump_out_by?: string;
  charges?: string[];
  other?: string[];
  note?: string;
}

/** When somebody last confirmed a site, and how. */
interface CheckedStamp {
  at?: Day;
  source?: string;
}

/** The site of a venue or of a zone. It is read and written whole, with members that this app doesn't know. */
export interface VenueSite {
  /** What the place is, in a few words. */
  type?: string;
  docks?: LoadingDock[];
  lifts?: GoodsLift[];
  booking?: SiteBooking;
  induction?: SiteInduction;
  parking?: SiteParking;
  rules?: SiteRules;
  surfaces?: SiteSurface[];
  /** Of a zone: the dock and the lift of its venue that reach it, by their ids. */
  dock?: string;
  lift?: string;
  /** Of a zone: how many it holds, and how large it is. */
  seated?: number;
  standing?: number;
  area_m2?: number;
  level?: string;
  checked?: CheckedStamp;
}

/** The site of a place, and for a zone what is known of its venue. */
export interface VenueSiteReply {
  kind: "venue" | "zone";
  site?: VenueSite;
  venue?: { _id: string; name: string; site?: VenueSite };
  /** The venue's site in short lines. */
  lines?: string[];
}

/** Whether anything is known: that somebody has looked isn't enough. */
export const hasSite = (site: VenueSite = {}): boolean => Object.keys(site).some((name) => name !== "checked");

/** An id for a new dock or lift, from its name: "Dock A" becomes "dock-a", or "dock-a-2" where that is taken. */
export function newPartId(name: string, taken: string[]): string {
  const words = name.toLowerCase().replace(/[^a-z0-9]+/g, "-");
  const id = words.replace(/^-|-$/g, "").slice(0, 30) || "part";
  let free = id;
  for (let n = 2; taken.includes(free); n += 1) free = `${id}-${n}`;
  return free;
}
