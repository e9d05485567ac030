import { table } from "../../engine/table";
import type { ChatMessage, StoredChat } from "./rows";
import { sampleChats, sampleMessages } from "./sample";

/** Each is seen by the people in it. */
export const chats = table<StoredChat>("chat", sampleChats, (chat, { _id }) =>
  chat.ownerId === _id || chat.peopleIds?.includes(_id) ? chat : undefined,
);

/** Read by way of their chat. */
export const chatMessages = table<ChatMessage>("chat-message", sampleMessages);
