import type { Instant } from "./time";
import type { ChatFile } from "./uploads";

/** A person of the business as the chats know them. */
export interface ChatPerson {
  id: string;
  name: string;
  email: string;
  /** Who started the chat. */
  owner?: boolean;
}

export interface ModelChoice {
  id: string;
  label: string;
  /** How much it costs: dollars for a million words, about. */
  outPerM: number;
  blurb: string;
}

/** What a chat is about; a job has the kind "project". */
export interface PinnedRecord {
  kind: string;
  id: string;
  name: string;
}

/** One entry of the list of chats. */
export interface ChatSummary {
  _id: string;
  title: string;
  /** A short piece of the latest message. */
  preview: string;
  people: ChatPerson[];
  pinnedTo?: PinnedRecord;
  lastMessageAt: Instant;
  unread: boolean;
}

/** A conversation with the assistant about one thing. */
export interface AssistantChat {
  title: string;
  /** The assistant is at work on an answer. */
  busy: boolean;
  /** Oldest first. */
  items: ChatItem[];
  /** With "when_asked" the assistant answers only those who tag it. */
  answerMode: string;
  people: ChatPerson[];
  /** "prices" for the user's own chat about a job's prices. */
  topic?: string;
  pinnedTo?: PinnedRecord;
  archived: boolean;
  /** The signed-in user has started it. */
  mine: boolean;
  /** Null lets the business's own pick answer. */
  model?: string;
  modelChoices?: ModelChoice[];
}

/** One turn of the assistant. */
export interface HelperItem {
  kind: "helper";
  id: string;
  parts: ChatPart[];
  done: boolean;
  /** Why the turn failed. */
  failed?: string;
}

export interface PersonItem {
  kind: "person";
  id: string;
  body: string;
  files: ChatFile[];
  mine: boolean;
  authorName: string;
  at: Instant;
}

export type ChatItem = HelperItem | PersonItem;

/** A step that the assistant takes in a turn, such as looking something up. */
export interface ToolPart {
  type: "dynamic-tool";
  toolName: string;
  /** "input-available" while it runs, "output-available" once there is a result. */
  state: string;
  input?: Record<string, unknown>;
  output?: Record<string, unknown>;
}

export type ChatPart = { type: "text"; text: string } | { type: "reasoning" } | ToolPart;

/** What a job comes to, for whoever may see it. */
export interface JobMoneySummary {
  allowed: boolean;
  /** There also when the job may be seen and its prices may not. */
  jobName?: string;
  jobId: string;
  quoted?: number;
  billed?: number;
  paid?: number;
  left?: number;
  /** What comes next for its money. */
  step?: string;
}
