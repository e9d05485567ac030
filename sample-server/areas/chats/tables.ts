import { type Row, table } from "../../engine/table";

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
export const chats = table<StoredChat>(
  "chat",
  () => [],
  (chat, { _id }) => (chat.ownerId === _id ? chat : undefined),
);
