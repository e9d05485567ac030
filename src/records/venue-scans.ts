import type { Instant } from "./time";

/** What a scan of a room is made of: the room's walls, doors and furniture, the file that AR opens, the camera's path, the 3D and the video. */
const SCAN_PARTS = ["room", "roomModel", "path", "mesh", "video"] as const;
export type ScanPart = (typeof SCAN_PARTS)[number];

/** Where a scan was made. A quick scan has no place yet; the zone is left out for the whole venue. */
export type ScanPlace = {
  venueId?: string;
  venueName?: string;
  zoneId?: string;
  zoneName?: string;
};

/** A scan that the server has, as lists show it. */
export interface VenueScanEntry {
  id: string;
  /** "Scan" until somebody names it. */
  name?: string;
  zoneName?: string;
  /** "uploading" while the phone that made it still has parts of it. */
  status?: string;
  at?: Instant;
  /** Who made it. */
  by?: string;
  seconds?: number;
  /** Of the floor, in square metres. */
  area?: number;
  /** How many. */
  photos?: number;
  /** Whether it lies where it should on the venue's floor plan. */
  lined?: boolean;
  /** The address of a small picture. */
  thumb?: string;
}

export interface VenueScan extends Omit<VenueScanEntry, "thumb"> {
  venueId?: string;
  venueName?: string;
  /** The parts that the phone still has. */
  waiting?: ScanPart[];
  has?: ScanPart[];
  bytes?: number;
  /** Where the parts can be fetched. */
  urls?: Partial<Record<ScanPart, string>>;
  photoList?: ScanPhoto[];
}

/** A view that was saved while scanning. */
export interface ScanPhoto {
  id: string;
  url?: string;
  /** The name of the venue's camera that was made from it. */
  camera?: string;
  /** What the view shows, in words of who saved it. */
  note?: string;
  /** How many seconds into the scan it was taken. */
  t?: number;
}
