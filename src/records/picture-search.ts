import type { StoredFile } from "./files";

export const PICTURE_GROUPS = ["site_photo", "completed_photo", "artwork", "product"] as const;
export type PictureGroup = (typeof PICTURE_GROUPS)[number];

/** Pictures of the whole business that match some words. */
export interface PictureSearch {
  photos: StoredFile[];
  /** How many each group holds. */
  counts?: Partial<Record<PictureGroup, number>>;
  total?: number;
  /** There are more than were asked for. */
  more?: boolean;
}
