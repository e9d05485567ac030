import type { Instant } from "../../../src/records/time";
import type { ChatFile } from "../../../src/records/uploads";
import type { Row } from "../../engine/table";
import type { Turn } from "../agent/turns";

/** A conversation with the assistant, as the business keeps it. */
export interface StoredChat extends Row {
  title: string;
  /** Who started it. */
  ownerId: string;
  /** Who else is in it. */
  peopleIds?: string[];
  /** The job that it is about. */
  entityId?: string;
  startedAt: Instant;
  archived?: boolean;
  topic?: string;
  model?: string;
  answerMode?: string;
  /** When each person last had it open. */
  seenAt?: Record<string, Instant>;
}

/** What a person wrote in a chat, and what the assistant did about it if it was asked. */
export interface ChatMessage extends Row {
  chatId: string;
  authorId: string;
  body: string;
  files?: ChatFile[];
  at: Instant;
  turn?: Turn;
}
