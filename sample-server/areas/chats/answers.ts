import type { chatsCalls } from "../../../src/server-calls/chats";
import type { Answers, Counts } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { entities } from "../entities/tables";
import { chats } from "./tables";

export const chatsAnswers: Answers<typeof chatsCalls> = {
  "chats:start": ({ entityId, title = "", message }, visit) => {
    if (!entityId && !message?.trim()) throw new Refusal(400, "Say what the chat is about.");
    if (entityId) visit.get(entities, entityId);
    return visit.change({ summary: "Started a chat", kind: "message" }, ({ add }) => {
      const chat = { title, entityId, message, ownerId: visit.staff._id, startedAt: visit.now };
      return { conversationId: add(chats, chat)._id };
    });
  },
};

export const chatsCounts: Counts<"chatsUnread"> = () => ({});
