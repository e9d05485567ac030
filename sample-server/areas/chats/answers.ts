/*
 * Answers the calls that read chats, and joins to them the calls that change chats and keep their
 * files. What is unread isn't stored: it is worked out from a chat's last message and the time at
 * which the user last had it open. The list, the single chat and the count all go by that same
 * test. Opening a chat writes the user's time, which takes it out of the count until somebody else
 * writes.
 */
import type { ChatPerson, ChatSummary, PinnedRecord } from "../../../src/records/chats";
import { personText } from "../../../src/records/record-links";
import type { chatsCalls } from "../../../src/server-calls/chats";
import type { Answers, Counts } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { endOf } from "../agent/turns";
import { entities } from "../entities/tables";
import { staff } from "../orgs/staff";
import { chatChanges } from "./changes";
import { fileCalls } from "./files";
import { itemsOf } from "./items";
import { MODELS } from "./models";
import { jobMoney } from "./money";
import type { ChatMessage, StoredChat } from "./rows";
import { chatMessages, chats } from "./tables";

export const chatsAnswers: Answers<typeof chatsCalls> = {
  "chats:list": ({ archived }, visit) =>
    visit
      .list(chats)
      .filter((chat) => !!chat.archived === archived)
      .map((chat) => summaryOf(chat, visit))
      .sort((a, b) => b.lastMessageAt - a.lastMessageAt),

  "chats:get": ({ conversationId }, visit) => {
    const chat = visit.get(chats, conversationId);
    const messages = visit.list(chatMessages, { chatId: chat._id });
    // Written only when there is news, so opening a chat that has been read changes nothing in the
    // store.
    if (isUnread(chat, visit)) markSeen(chat, visit);
    // The assistant's turns play out over time, so a chat is busy as long as one of its turns ends
    // later than now. The items are cut to the same moment.
    return {
      title: chat.title,
      busy: messages.some(({ turn }) => turn && endOf(turn) > visit.now),
      items: messages.flatMap((message) => itemsOf(message, visit)),
      answerMode: chat.answerMode ?? "",
      people: peopleOf(chat, visit),
      topic: chat.topic,
      pinnedTo: pinnedTo(chat, visit),
      archived: !!chat.archived,
      mine: chat.ownerId === visit.staff._id,
      model: chat.model,
      modelChoices: MODELS,
    };
  },

  "chats:unread": (_args, visit) => unreadChats(visit).length,

  "chats:people": (_args, visit) => visit.list(staff).map(({ _id: id, name, email }) => ({ id, name, email })),

  "chats:money": ({ jobId }, visit) => jobMoney(jobId, visit),

  ...chatChanges,
  ...fileCalls,
};

export const chatsCounts: Counts<"chatsUnread"> = (visit) => ({ chatsUnread: unreadChats(visit).length });

/**
 * Archived chats are left out here, though the list of archived chats still marks them as unread.
 */
const unreadChats = (visit: Visit) => visit.list(chats).filter((chat) => !chat.archived && isUnread(chat, visit));

/**
 * Takes the last row listed, so it relies on a chat's messages being listed in the order they were
 * written.
 */
const lastOf = ({ _id }: StoredChat, { list }: Visit): ChatMessage | undefined =>
  list(chatMessages, { chatId: _id }).at(-1);

/** What somebody else wrote since the user last had it open. */
function isUnread(chat: StoredChat, visit: Visit): boolean {
  const { _id } = visit.staff;
  const last = lastOf(chat, visit);
  // Only the last message counts, and the user's own is never unread. An answer of the assistant
  // sits on the message that asked for it, so it makes nothing unread by itself. Somebody who
  // never opened the chat counts from 0.
  return !!last && last.authorId !== _id && last.at > (chat.seenAt?.[_id] ?? 0);
}

/**
 * The other people's times are spread in first; without them, one person's opening would wipe when
 * everybody else last looked.
 */
const markSeen = ({ _id, seenAt }: StoredChat, { staff, now, quietly }: Visit) =>
  quietly(({ patch }) => patch(chats, _id, { seenAt: { ...seenAt, [staff._id]: now } }));

/**
 * A chat without messages has an empty preview and goes by the time it was started, so it still
 * finds its place in the sorted list.
 */
function summaryOf(chat: StoredChat, visit: Visit): ChatSummary {
  const last = lastOf(chat, visit);
  return {
    _id: chat._id,
    title: chat.title,
    preview: personText(last?.body ?? "").slice(0, 120),
    people: peopleOf(chat, visit),
    pinnedTo: pinnedTo(chat, visit),
    lastMessageAt: last?.at ?? chat.startedAt,
    unread: isUnread(chat, visit),
  };
}

/**
 * The owner comes first. Anybody whose staff row can't be seen is left out instead of failing the
 * whole chat.
 */
const peopleOf = ({ ownerId, peopleIds = [] }: StoredChat, { see }: Visit): ChatPerson[] =>
  [ownerId, ...peopleIds].flatMap((id) => {
    const person = see(staff, id);
    return person ? { id, name: person.name, email: person.email, owner: id === ownerId } : [];
  });

/**
 * A record that the user can't see gives no pin, so its name doesn't show in the chat.
 */
function pinnedTo({ entityId = "" }: StoredChat, { see }: Visit): PinnedRecord | undefined {
  const record = see(entities, entityId);
  return record ? { kind: record.kind, id: record._id, name: record.name } : undefined;
}
