/*
 * Answers the calls that start, write in and change chats. A message and the assistant's turn are
 * stored as one row: the turn is planned in full by answerTo before anything is written, and its
 * steps are then shown as their time comes. Changes to a chat's own members go through `change`,
 * and new messages through `write`. Checks come before the writing, so a refused call leaves the
 * store as it was.
 */
import type { chatsCalls } from "../../../src/server-calls/chats";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { answerTo } from "../agent/answer";
import { endOf, stoppedAt, type Turn } from "../agent/turns";
import { entities } from "../entities/tables";
import { staff } from "../orgs/staff";
import { MODELS } from "./models";
import type { ChatMessage, StoredChat } from "./rows";
import { chatMessages, chats } from "./tables";

/** Whoever asks the assistant among several people has to say so. */
const ASSISTANT_TAG = /(^|[\s(])@zovri\b/i;

type Written = Pick<ChatMessage, "body" | "files">;

export const chatChanges = {
  "chats:start": ({ entityId, title = "", message = "" }, visit) => {
    const body = message.trim();
    if (!entityId && !body) throw new Refusal(400, "Say what the chat is about.");
    // Looked up for the check alone, before the chat is added.
    if (entityId) visit.get(entities, entityId);
    const turn = body ? answerTo(body, visit, { jobId: entityId }) : undefined;
    return visit.change({ summary: "Started a chat", kind: "message" }, (records) => {
      const started = { title: title || titleFrom(body), entityId, ownerId: visit.staff._id, startedAt: visit.now };
      const { _id: conversationId } = records.add(chats, started);
      if (body) write(conversationId, { body }, turn, visit, records);
      return { conversationId };
    });
  },

  "chats:send": ({ conversationId, body, files }, visit) => {
    const chat = visit.get(chats, conversationId);
    if (chat.archived) throw new Refusal(422, "This chat is archived.");
    if (!body.trim() && !files?.length) throw new Refusal(400, "Write something first.");
    const isShared = chat.answerMode === "when_asked" || !!chat.peopleIds?.length;
    // The newest turn in the chat, which may be several messages back, goes to answerTo along with
    // the new question.
    const last = visit.list(chatMessages, { chatId: conversationId }).findLast(({ turn }) => turn)?.turn;
    const turn =
      !isShared || ASSISTANT_TAG.test(body) ? answerTo(body, visit, { last, jobId: chat.entityId }) : undefined;
    // A turn that is nothing but a failure is handed back as an error, and the message is stored
    // without it. A failure after other steps stays in the turn and shows up in the chat when its
    // time comes.
    const refused = turn?.steps.find((step) => step.does === "fail" && turn.steps.length === 1);
    visit.change({ summary: "Wrote in a chat", kind: "message" }, (records) =>
      write(conversationId, { body, files }, refused ? undefined : turn, visit, records),
    );
    // `asked` stays true for a refused turn, as the assistant was asked all the same.
    return { asked: !!turn, ...(refused?.does === "fail" && { error: refused.why }) };
  },

  "chats:stop": ({ conversationId }, visit) => {
    visit.get(chats, conversationId);
    visit.quietly(({ list, patch }) => {
      // Only turns that are still under way are cut short; finished ones keep their steps as they
      // were.
      for (const { _id, turn } of list(chatMessages, { chatId: conversationId }))
        if (turn && endOf(turn) > visit.now) patch(chatMessages, _id, { turn: stoppedAt(turn, visit.now) });
    });
  },

  "chats:setModel": ({ conversationId, model }, visit) => {
    // Without a model the check is passed over, and null is stored as undefined, which clears the
    // choice.
    if (model && !MODELS.some(({ id }) => id === model)) throw new Refusal(422, "That one can't answer here.");
    change(conversationId, { model: model ?? undefined }, visit);
  },

  "chats:pin": ({ conversationId, entityId }, visit) => {
    if (entityId) visit.get(entities, entityId);
    change(conversationId, { entityId: entityId ?? undefined }, visit);
  },

  "chats:rename": ({ conversationId, title }, visit) => {
    if (!title.trim()) throw new Refusal(422, "Give it a name.");
    change(conversationId, { title: title.trim() }, visit);
  },

  "chats:archive": ({ conversationId }, visit) => {
    if (visit.get(chats, conversationId).ownerId !== visit.staff._id)
      throw new Refusal(403, "Only who started a chat can archive it.");
    change(conversationId, { archived: true }, visit);
  },

  "chats:unarchive": ({ conversationId }, visit) => change(conversationId, { archived: false }, visit),

  "chats:addPeople": ({ conversationId, userIds }, visit) => {
    const { ownerId, peopleIds = [] } = visit.get(chats, conversationId);
    // Each id has to be found among the staff. The owner is taken out, since ownerId already holds
    // them, and the Set drops repeats: "office" in the chat, with "office" and "thuha" added,
    // gives "office" and "thuha".
    const added = userIds.map((id) => visit.get(staff, id)._id).filter((id) => id !== ownerId);
    change(conversationId, { peopleIds: [...new Set([...peopleIds, ...added])] }, visit);
  },

  "chats:removePerson": ({ conversationId, userId = "" }, visit) => {
    const { ownerId, peopleIds = [] } = visit.get(chats, conversationId);
    // Without a user id, it is the caller who leaves.
    const leaves = userId || visit.staff._id;
    if (leaves === ownerId) throw new Refusal(422, "Who started a chat stays in it.");
    change(conversationId, { peopleIds: peopleIds.filter((id) => id !== leaves) }, visit);
  },
} satisfies Partial<Answers<typeof chatsCalls>>;

/**
 * A body of 48 characters stays whole; one of 49 is cut to 45, loses any space at its end and gets
 * the ellipsis, so at most 46 remain.
 */
const titleFrom = (body: string) => (body.length > 48 ? `${body.slice(0, 45).trimEnd()}…` : body);

function change(chatId: string, members: Partial<StoredChat>, visit: Visit): void {
  // The result isn't used: the lookup is there so that a chat that can't be had stops the call
  // before the patch.
  visit.get(chats, chatId);
  visit.change({ summary: "Changed a chat", kind: "message" }, ({ patch }) => patch(chats, chatId, members));
}

/**
 * The author and the time come from the visit, never from what the caller sent.
 */
const write = (chatId: string, { body, files }: Written, turn: Turn | undefined, visit: Visit, { add }: Writer) =>
  add(chatMessages, { chatId, body, files, turn, authorId: visit.staff._id, at: visit.now });
