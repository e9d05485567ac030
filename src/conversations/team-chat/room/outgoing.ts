import type { TeamMessage } from "@/records/team-chat";

/** A message on its way. */
export interface Outgoing {
  /** What stood in the composer. */
  typed: string;
  body: string;
  /** Stays the same while the same is sent again, so that the server takes it once. */
  clientId: string;
  /** The messages from before it. */
  before: string[];
}

export const hasArrived = (messages: TeamMessage[], { body, before }: Outgoing): boolean =>
  messages.some((message) => message.mine && message.body === body && !before.includes(message._id));
