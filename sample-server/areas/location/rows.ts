import type { LocationPoint } from "../../../src/records/location";
import type { Instant } from "../../../src/records/time";
import type { Row } from "../../engine/table";

/** How somebody shares their location; its id is the person's. */
export interface Sharing extends Row {
  staffId: string;
  /** The phone that shares; without one, nothing is shared. */
  deviceId?: string;
  device?: string;
  always: boolean;
  stoppedAt?: Instant;
}

export interface KeptPoint extends Row, LocationPoint {
  staffId: string;
}

/** When somebody last had the app open; its id is the person's. */
export interface AppUse extends Row {
  at: Instant;
}
