import type { TeamChannel, TeamJobChat, TeamMember, TeamRoom } from "@/records/team-chat";
import { answers, mutation, number, optional, query, text } from "./call";

const room = { jobId: optional(text), channel: optional(text) };

/** The staff's own chat: channels, and a room for each job. */
export const teamChatCalls = {
  "comments:teamChannels": query({}, answers<TeamChannel[]>()),
  "comments:teamRecentChats": query({ limit: number }, answers<TeamJobChat[]>()),
  "comments:teamUnread": query({ channel: text }, answers<number>()),
  "comments:teamMessages": query(room, answers<TeamRoom>()),
  "comments:teamMembers": query({}, answers<TeamMember[]>()),
  /** However often a message comes under the same `clientId`, it stands in the room once. */
  "comments:teamPost": mutation({ ...room, body: text, clientId: text }),
  /** Puts this user's emoji under a message, or takes it off again. */
  "comments:teamReact": mutation({ messageId: text, emoji: text }),
  "comments:teamDelete": mutation({ messageId: text }),
  "comments:teamMarkRead": mutation(room),
};
