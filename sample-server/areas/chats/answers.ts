import type { chatsCalls } from "../../../src/server-calls/chats";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { found } from "../entities/records";
import { storedChats } from "./tables";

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
