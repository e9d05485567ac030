import type { Instant } from "./time";

export interface Place {
  lat: number;
  lng: number;
}

export interface Span {
  from: Instant;
  to: Instant;
}

/** Where somebody's phone was at one moment. */
export interface LocationPoint extends Place {
  at: Instant;
  /** In metres. */
  accuracy?: number;
  /** In metres a second. */
  speed?: number;
}

/** The server's word on which readings of a phone it wants. It speaks for its own span of time alone. */
export interface SharingSchedule extends Span {
  /** Times in which every reading is wanted: work hours, the days of the user's jobs. */
  windows: Span[];
  /** The user shares all the time. */
  always: boolean;
  /** The user's job sites. */
  sites?: Place[];
}

/** What the server tells a phone about its user's sharing. */
export interface SharingReply {
  sharing: boolean;
  /** The phone that shares. */
  deviceId?: string;
  orgName: string;
  /** The business's work hours in words. */
  hoursText: string;
  always: boolean;
  schedule: SharingSchedule;
}

/** The answer to a batch of points; an older server leaves out the words for the phone's notice. */
export type PointsReply = Pick<SharingReply, "sharing" | "schedule"> &
  Partial<Pick<SharingReply, "orgName" | "hoursText" | "always">>;
