import type { AssistantChat, ChatPerson, ChatSummary, JobMoneySummary } from "@/records/chats";
import type { ChatFile } from "@/records/uploads";
import { answers, flag, listOf, mutation, nullable, optional, query, record, text } from "./call";

const chat = { conversationId: text };

/** Conversations with the assistant, each about one thing. */
export const chatsCalls = {
  "chats:list": query({ archived: flag }, answers<ChatSummary[]>()),
  "chats:get": query(chat, answers<AssistantChat>()),
  /** How many have messages that the user hasn't seen. */
  "chats:unread": query({}, answers<number>()),
  /** The people of the business who can be added. */
  "chats:people": query({}, answers<ChatPerson[]>()),
  /** Starts one about a record, under a title, or with a first message. */
  "chats:start": mutation(
    { entityId: optional(text), title: optional(text), message: optional(text) },
    answers<{ conversationId: string }>(),
  ),
  /** `asked` tells that the assistant answers; `error` why it couldn't, though the message was sent. */
  "chats:send": mutation(
    { ...chat, body: text, files: optional(listOf(record<ChatFile>())) },
    answers<{ asked: boolean; error?: string }>(),
  ),
  /** Stops the assistant where it is. */
  "chats:stop": mutation(chat),
  /** Null for the business's own pick. */
  "chats:setModel": mutation({ ...chat, model: nullable(text) }),
  /** Puts it on a job; null takes it off. */
  "chats:pin": mutation({ ...chat, entityId: nullable(text) }),
  "chats:rename": mutation({ ...chat, title: text }),
  "chats:archive": mutation(chat),
  "chats:unarchive": mutation(chat),
  "chats:addPeople": mutation({ ...chat, userIds: listOf(text) }),
  /** Without a `userId` the user leaves. */
  "chats:removePerson": mutation({ ...chat, userId: optional(text) }),

  "chats:money": query({ jobId: text }, answers<JobMoneySummary>()),
  /** Copies a file of the chat into a job's files, or onto a line as its artwork. */
  "chats:addFileToJob": mutation({ ...chat, fileId: text, jobId: text }, answers<{ jobId: string }>()),
  "chats:fileToLine": mutation({ ...chat, fileId: text, itemId: text }, answers<{ fileId: string; itemId: string }>()),
};
