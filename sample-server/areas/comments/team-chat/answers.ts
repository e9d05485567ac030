/*
 * Answers the calls of the team chat, where each message belongs to a room, either a channel or a
 * job. roomOf turns what a call names into that room, and messages, read marks and unread counts
 * all go by it. What is unread isn't stored: it is worked out from the messages and one mark for
 * each person and room. Several steps take the last message in the list for the latest, so they
 * rely on messages being listed oldest first.
 */
import { jobCode } from "../../../../src/records/status-words";
import type { TeamJobChat, TeamMessage, TeamPlace } from "../../../../src/records/team-chat";
import type { teamChatCalls } from "../../../../src/server-calls/team-chat";
import type { Answers } from "../../../engine/answers";
import { Refusal } from "../../../engine/refusal";
import type { Visit } from "../../../engine/store";
import { codeParts } from "../../entities/jobs";
import { entities } from "../../entities/tables";
import { aboutJob, tell } from "../../notifications/telling";
import { ASSISTANT_ID, nameOf, staff } from "../../orgs/staff";
import type { RoomId, StoredTeamMessage } from "./rows";
import { channels, readMarks, teamMessages } from "./tables";

export const teamChatAnswers: Answers<typeof teamChatCalls> = {
  "comments:teamChannels": (_args, { list }) => list(channels),

  "comments:teamRecentChats": ({ limit }, visit) => jobChats(visit).slice(0, limit),

  "comments:teamUnread": ({ channel }, visit) => unreadIn(`channel:${channel}`, visit),

  "comments:teamMessages": (args, visit) => {
    const { room, place } = roomOf(args, visit);
    return { place, messages: visit.list(teamMessages, { room }).map((message) => asSent(message, visit)) };
  },

  "comments:teamMembers": (_args, { list }) => [
    ...list(staff).map(({ _id, name, email }) => ({ _id, name, email })),
    { _id: ASSISTANT_ID, name: "Zovri", email: "", agent: true },
  ],

  "comments:teamPost": ({ body: typed, clientId, ...args }, visit) => {
    const { room } = roomOf(args, visit);
    const body = typed.trim();
    if (!body) throw new Refusal(422, "Write something first.");
    const userId = visit.staff._id;
    // A message sent twice with the same clientId is kept once, and since this returns before
    // tellNamed, nobody is notified twice.
    if (visit.list(teamMessages, { userId, clientId }).length) return;
    visit.quietly(({ add }) => add(teamMessages, { room, userId, body, clientId, at: visit.now, reactions: [] }));
    tellNamed(body, args, visit);
  },

  "comments:teamReact": ({ messageId, emoji }, visit) => {
    const { reactions } = visit.get(teamMessages, messageId);
    const userId = visit.staff._id;
    // Leaves out just this person's use of this emoji. If that makes the list shorter, the
    // reaction was on and now goes off.
    const others = reactions.filter((reaction) => reaction.emoji !== emoji || reaction.userId !== userId);
    const isOn = others.length < reactions.length;
    visit.quietly(({ patch }) =>
      patch(teamMessages, messageId, { reactions: isOn ? others : [...reactions, { emoji, userId }] }),
    );
  },

  "comments:teamDelete": ({ messageId }, visit) => {
    if (visit.get(teamMessages, messageId).userId !== visit.staff._id)
      throw new Refusal(403, "Only who wrote a message can delete it.");
    // The row stays and is only marked, and unreadIn then passes over it.
    visit.quietly(({ patch }) => patch(teamMessages, messageId, { deleted: true }));
  },

  "comments:teamMarkRead": (args, visit) => {
    const { room } = roomOf(args, visit);
    // The mark takes the time of the last message rather than the present; an empty room gives 0.
    const at = visit.list(teamMessages, { room }).at(-1)?.at ?? 0;
    visit.quietly(({ add }) => add(readMarks, { _id: markId(room, visit), at }));
  },
};

const STAFF_MARK = /<@([\w-]+)>/g;

/** Whoever is named in a message finds it among their notifications. */
function tellNamed(body: string, { jobId, channel }: { jobId?: string; channel?: string }, visit: Visit): void {
  // An id that belongs to no member of staff is dropped here, though its mark in the summary is
  // still replaced.
  const named = [...body.matchAll(STAFF_MARK)].flatMap(([, id = ""]) => visit.see(staff, id)?._id ?? []);
  const summary = body
    .replace(STAFF_MARK, (_mark, id) => `@${nameOf(id, visit)}`)
    .replace(TEAM_RECORD_LINK, (_mark, id) => visit.see(entities, id)?.name ?? "a record");
  const job = jobId ? aboutJob(visit.get(entities, jobId)) : undefined;
  // A mention in a job's chat leads to that chat, and any other to the channel.
  const href = job ? `${job.href}/chat` : `/app/chat/${channel}`;
  tell(named, { ...job, summary, type: "mention", kind: "chat.mention", href }, visit);
}

/**
 * unreadIn looks the mark up by this id, and the sample marks are built in the same form, so the
 * two have to change together.
 */
const markId = (room: RoomId, { staff }: Visit) => `${staff._id} in ${room}`;

/** The jobs that were talked about, the latest first. */
export function jobChats(visit: Visit): TeamJobChat[] {
  // Each later message replaces the one before it, which leaves the last of each job.
  const lastByJob = new Map<string, StoredTeamMessage>();
  for (const message of visit.list(teamMessages)) {
    const [kind, id = ""] = message.room.split(":");
    if (kind === "job") lastByJob.set(id, message);
  }
  const chats = [...lastByJob].flatMap(([jobId, { at, room }]) => {
    const job = visit.see(entities, jobId);
    // A job that can't be found any more is left out, along with its unread messages.
    return job ? { jobId, code: jobCode(codeParts(job)), name: job.name, at, unread: unreadIn(room, visit) } : [];
  });
  return chats.sort((a, b) => b.at - a.at);
}

export function unreadIn(room: RoomId, visit: Visit): number {
  // Without a mark the time is 0, so everything that others wrote counts as new.
  const readTo = visit.see(readMarks, markId(room, visit))?.at ?? 0;
  // With a mark at 09:30, a message from 09:30 is read and one from 09:31 is new, unless it is the
  // user's own or deleted.
  const isNew = ({ at, userId, deleted }: StoredTeamMessage) => at > readTo && userId !== visit.staff._id && !deleted;
  return visit.list(teamMessages, { room }).filter(isNew).length;
}

/**
 * A job goes before a channel when both are given.
 */
function roomOf(args: { jobId?: string; channel?: string }, visit: Visit): { room: RoomId; place: TeamPlace } {
  if (args.jobId) {
    const { _id, name } = visit.get(entities, args.jobId);
    return { room: `job:${_id}`, place: { kind: "job", label: name } };
  }
  const [channel] = visit.list(channels, { slug: args.channel });
  if (!channel) throw new Refusal(422, "That channel isn't here any more.");
  return { room: `channel:${channel.slug}`, place: { kind: "channel", name: channel.name } };
}

const TEAM_RECORD_LINK = /<@e:([\w-]+)>/g;

/**
 * The room and the clientId are taken out and not sent, and the writer's id becomes a name and
 * "mine".
 */
function asSent({ room: _room, clientId: _sent, userId, ...message }: StoredTeamMessage, visit: Visit): TeamMessage {
  const emojis = [...new Set(message.reactions.map(({ emoji }) => emoji))];
  return {
    ...message,
    mine: userId === visit.staff._id,
    authorName: nameOf(userId, visit),
    entities: [...message.body.matchAll(TEAM_RECORD_LINK)].flatMap(([, id = ""]) => {
      const record = visit.see(entities, id);
      return record ? { id, label: record.name } : [];
    }),
    reactions: emojis.map((emoji) => ({
      emoji,
      names: message.reactions.filter((one) => one.emoji === emoji).map((one) => nameOf(one.userId, visit)),
    })),
  };
}
