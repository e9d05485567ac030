import type { Instant } from "./time";

/** Which room is meant: that of a job, or a channel by its slug. */
export type TeamRoomKey = { jobId: string; channel?: undefined } | { channel: string; jobId?: undefined };

export interface TeamChannel {
  _id: string;
  name?: string;
  description?: string;
  /** "general" for the one that everybody is in. */
  kind?: string;
  slug: string;
}

/** A job's room among those in which something was said lately. */
export interface TeamJobChat {
  jobId: string;
  code?: string;
  name?: string;
  /** When the last message came. */
  at?: Instant;
  unread?: number;
}

export interface TeamPlace {
  kind?: string;
  name?: string;
  /** The title of a job's room. */
  label?: string;
}

interface TeamReaction {
  emoji: string;
  names?: string[];
}

/** Names somebody of the team in a message, by their id. */
export type TeamMention = `<@${string}>`;
/** Names a record in a message; what it is called comes with the message. */
export type TeamRecordLink = `<@e:${string}>`;
/** Stands in a message for the card of a job's money. */
export type MoneyToken = `<@money:${string}>`;

export interface TeamMessage {
  _id: string;
  /** May hold a `TeamMention`, a `TeamRecordLink` and a `MoneyToken`, each any number of times. */
  body?: string;
  mine?: boolean;
  authorName?: string;
  at?: Instant;
  deleted?: boolean;
  /** The message that this one answers. */
  parentId?: string;
  /** The records that the body names. */
  entities?: { id: string; label?: string }[];
  reactions?: TeamReaction[];
}

export interface TeamRoom {
  place?: TeamPlace;
  /** Oldest first. */
  messages?: TeamMessage[];
}

export interface TeamMember {
  _id: string;
  name?: string;
  email?: string;
  /** Not a person. */
  agent?: boolean;
}
