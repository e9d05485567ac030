import type { Instant } from "./time";

export interface Place {
  lat: number;
  lng: number;
}

const EARTH_DIAMETER = 12_742_000;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** The distance as the crow flies. */
export function metresBetween(a: Place, b: Place): number {
  const north = Math.sin(radians(b.lat - a.lat) / 2);
  const east = Math.sin(radians(b.lng - a.lng) / 2);
  const share = north ** 2 + Math.cos(radians(a.lat)) * Math.cos(radians(b.lat)) * east ** 2;
  return EARTH_DIAMETER * Math.asin(Math.sqrt(share));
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
  /** Times in which every reading is wanted: work hours, the days of the user's jobs. Some answers leave them out. */
  windows?: Span[];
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

/** All that the server says about the sharing of whoever asks. */
export interface SharingStatus extends SharingReply {
  /** The name of the phone that shares. */
  device?: string;
  /** It is now in the business's work hours. */
  inHoursNow?: boolean;
  /** How long the server keeps a point. */
  keepDays: number;
  /** The points that it has by now. */
  kept: { count: number; lastAt?: Instant };
}

/** Somewhere that the user was today; the times come in words. */
export interface TrailStop {
  /** Nothing once the venue has gone. */
  venue?: { _id: string; name: string };
  fromText: string;
  toText: string;
}

/** Where somebody's phone was last. */
export interface LastPlace extends Place {
  at: Instant;
  /** The venue or place that this is. */
  near?: { name: string };
  driving?: boolean;
}

export interface CrewPerson {
  userId: string;
  name: string;
  /** In words. */
  role?: string;
  sharing: boolean;
  last?: LastPlace;
  /** Whether they are signed in on a phone, and when they last had the app open. */
  app?: { signedIn: boolean; lastUsed?: Instant };
  stoppedAt?: Instant;
}

/** The business's staff, and where those are who share it. */
export interface CrewList {
  people: CrewPerson[];
  inHoursNow: boolean;
  hoursText: string;
}
