import type { chatsCalls } from "../../../src/server-calls/chats";
import { type Answers, Refusal } from "../../engine/answers";
import { type Row, table } from "../../engine/table";
import { found } from "../entities/records";

/** A conversation with the assistant. */
interface StoredChat extends Row {
  title: string;
  /** Who started it. */
  ownerId: string;
  /** The record that it is about. */
  entityId?: string;
  /** What it was started with. */
  message?: string;
  startedAt: number;
}

/** Each is seen by whoever started it. */
export const storedChats = table<StoredChat>(
  "chat",
  () => [],
  (chat, { _id }) => (chat.ownerId === _id ? chat : undefined),
);

export const chats: Answers<typeof chatsCalls> = {
  "chats:start": ({ entityId, title = "", message }, visit) => {
    if (!entityId && !message?.trim()) throw new Refusal(400, "Say what the chat is about.");
    if (entityId) found(visit, entityId);
    return visit.change({ summary: "Started a chat" }, ({ add }) => {
      const chat = { title, entityId, message, ownerId: visit.staff._id, startedAt: visit.now };
      return { conversationId: add(storedChats, chat)._id };
    });
  },
};
