/*
 * Holds the chats that the sample business starts with, and turns them into rows for the chat and
 * message tables. Times are written as a day offset and a clock time, and become instants through
 * the business's `past`, so the chats keep their distance from the day of the sample.
 */
import type { ClockTime } from "../../../src/records/time";
import type { Business } from "../../engine/business";
import { type Step, say, use } from "../agent/turns";
import type { ChatMessage, StoredChat } from "./rows";

interface SampleMessage {
  by: string;
  at: [day: number, time: ClockTime];
  body: string;
  answer?: Step[];
}

/**
 * `startedAt` is left out because it is derived from the first message.
 */
interface SampleChat extends Omit<StoredChat, "startedAt"> {
  messages: SampleMessage[];
}

const CHATS: SampleChat[] = [
  {
    _id: "chat-awning",
    title: "Awning over the café door",
    ownerId: "office",
    entityId: "job-1042",
    messages: [
      {
        by: "office",
        at: [-1, "11:20"],
        body: "What did we charge for the last awning like [[project:job-1042|Brightwater Cafe: new shopfront]]?",
        answer: [use("search_past_lines"), use("open_past_job"), say("About **$1,480** for 3 m, with the frame.")],
      },
      {
        by: "office",
        at: [-1, "11:24"],
        body: "And what is it worth?",
        answer: [{ does: "show money", jobId: "job-1042", takes: 0 }],
      },
    ],
  },
  {
    _id: "chat-summit",
    title: "",
    ownerId: "owner",
    peopleIds: ["office", "thuha"],
    messages: [
      { by: "owner", at: [-2, "08:15"], body: "Who can take the second hall on the day?" },
      { by: "office", at: [0, "07:05"], body: "Tevita could, if the van is free." },
    ],
  },
  { _id: "chat-empty", title: "Ideas for the fete", ownerId: "office", archived: true, messages: [] },
];

/**
 * A chat without messages, such as "chat-empty", is given nine days back at 09:00 as its start.
 */
export const sampleChats = ({ past }: Business): StoredChat[] =>
  CHATS.map(({ messages, ...chat }) => ({ ...chat, startedAt: past(...(messages[0]?.at ?? [-9, "09:00"])) }));

/**
 * Ids come from a message's place in its chat, such as "chat-awning-0", so putting one in the
 * middle renames those after it. The order matters too, as the last one listed is taken for the
 * newest. An answer starts at the same instant as its question.
 */
export const sampleMessages = (business: Business): ChatMessage[] =>
  CHATS.flatMap((chat) =>
    chat.messages.map(({ by, at, body, answer }, index) => ({
      _id: `${chat._id}-${index}`,
      chatId: chat._id,
      authorId: by,
      body,
      at: business.past(...at),
      turn: answer && { startsAt: business.past(...at), steps: answer },
    })),
  );
