/** The spot for a sign on a venue's floor plan. */
export interface SignSpot {
  name?: string;
  kind?: string;
  /** What a wrap goes around; anything but "square" is round. */
  around?: string;
  width_mm: number;
  height_mm: number;
  depth_mm?: number;
  /** What usually goes there. */
  usual?: string;
  /** What stands there, when it isn't the line's own artwork. */
  standsAs?: string;
  artwork?: string;
}
