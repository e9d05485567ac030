import type { FurnitureCounts } from "./furniture";
import type { SignSpot } from "./sign-spots";

/** Something on a floor plan; lengths are in metres, from the plan's corner. */
export interface Placement {
  id: string;
  label: string;
  x?: number;
  y?: number;
  /** Off the floor. */
  z?: number;
  /** Degrees that it is turned by. */
  rotZ?: number;
  productId?: string;
  productName?: string;
  /** It is a place for a sign, and not a thing that stands there. */
  spot?: SignSpot;
}

/** A zone's floor, with what is set out on it. */
export interface FloorPlan {
  plan?: { outline: [x: number, y: number][]; height?: number };
  /** It has been measured, so it can be seen in 3D. */
  saved: boolean;
  placements?: Placement[];
  /** The events that things are set out for, and how many for each. */
  jobs?: { id: string; number?: number; name: string; count: number }[];
}

export interface FloorLayout {
  room: { counts: FurnitureCounts };
}
