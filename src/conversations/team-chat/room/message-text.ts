import type { TeamMember, TeamMention, TeamMessage } from "@/records/team-chat";
import { pillInput } from "@/screen-kit/people/name-pills";

const TEAM_RECORD_LINK = /<@e:([A-Za-z0-9_-]+)>/g;
const TEAM_MENTION = /<@([A-Za-z0-9_-]+)>/g;

export const NAMELESS = "someone";

/** A message as people read it: its marks as names. */
export const readable = (text: string, entities: TeamMessage["entities"] = [], members: TeamMember[] = []): string =>
  text
    .replace(TEAM_RECORD_LINK, (_mark, id) => entities.find((record) => record.id === id)?.label || "a record")
    .replace(TEAM_MENTION, (_mark, id) => `@${members.find(({ _id }) => _id === id)?.name || NAMELESS}`);

const mentionOf = (memberId = ""): TeamMention => `<@${memberId}>`;

/** A typed text as it is sent: every picked name as the mark of its member. */
export const withMentions = (text: string, picks: Record<string, string>): string =>
  pillInput(text, Object.keys(picks))
    .map(({ text: piece, isMarked }) => (isMarked ? mentionOf(picks[piece.slice(1)]) : piece))
    .join("");
