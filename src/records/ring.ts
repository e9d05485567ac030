import type { Choice } from "./notifications";
import type { HourRange, Instant } from "./time";
import type { WebAppLink } from "./web-app-link";

/** One answer that a ring offers, as a button. */
export interface RingButton {
  action: string;
  label: string;
  style?: string;
  /** What the call screen says once this answer is chosen. */
  reply?: { text: string };
}

/** What the server wants the call screen to show; an app understands one version of it. */
interface RingScript {
  v: number;
  title?: string;
  caption?: string;
  buttons?: RingButton[];
  /** What "Open it" leads to. */
  open?: WebAppLink;
}

/** A ring: the assistant calls a phone like a person would and reads out what can't wait. */
export interface RingCard {
  id: string;
  /** Proves to the server that an answer comes from the phone that rang. */
  secret: string;
  /** Where answers go, when not to the server's usual address. */
  report?: string;
  test?: boolean;
  title: string;
  /** The words read out. */
  said: string;
  /** What the ring is about. */
  href?: WebAppLink;
  script?: RingScript;
}

/** The user's answer to a ring, as the server takes it. */
export interface RingReport {
  ringId: string;
  secret: string;
  event: "action";
  action: string;
}

/** One time that the assistant rang the user, as the server remembers it. */
export interface Ring {
  _id: string;
  at: Instant;
  /** "test" for one that the user asked for. */
  kind?: string;
  /** Everything that the phone read out, its opening and its key instructions included. */
  said?: string;
  status: "ringing" | "answered" | "declined" | "missed" | "failed";
  /** What the user answered. */
  outcome?: "got_it" | "remind";
  jobId?: string;
}

/** How the assistant may ring the user's phone. */
export interface RingSettings {
  available: boolean;
  on: boolean;
  kindsList?: Choice[];
  /** The keys of those that may ring. */
  kinds?: string[];
  /** Rings come at night, too. */
  night: boolean;
  quiet?: HourRange;
  /** The week, read out. Sunday is day 0. */
  recap?: { on: boolean; day: number; hour: number };
  recent?: Ring[];
}
