import type { TeamChannel } from "../../../../src/records/team-chat";
import type { Instant } from "../../../../src/records/time";
import type { Row } from "../../../engine/table";

/** "channel:" and its slug, or "job:" and the job's id. */
export type RoomId = `channel:${string}` | `job:${string}`;

export interface StoredTeamMessage extends Row {
  room: RoomId;
  userId: string;
  body: string;
  at: Instant;
  deleted?: boolean;
  parentId?: string;
  clientId?: string;
  reactions: { emoji: string; userId: string }[];
}

/** How far one of the staff has read a room. */
export interface ReadMark extends Row {
  at: Instant;
}

export type StoredChannel = Row & TeamChannel;
