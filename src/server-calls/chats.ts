import { answers, mutation, optional, text } from "./call";

/** Conversations with the assistant. */
export const chatsCalls = {
  /** Starts one about a record, under a title, or with a first message. */
  "chats:start": mutation(
    { entityId: optional(text), title: optional(text), message: optional(text) },
    answers<{ conversationId: string }>(),
  ),
};
