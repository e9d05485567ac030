import type { CommentEmoji } from "@/records/comments";
import { joined } from "@/words/joined";

/** The reactions to choose from. */
export const COMMENT_REACTIONS = [
  { emoji: "\u{1F44D}", words: "Thumbs up" },
  { emoji: "\u2705", words: "Done" },
  { emoji: "\u2764\uFE0F", words: "Love it" },
  { emoji: "\u{1F440}", words: "Looking at it" },
  { emoji: "\u{1F604}", words: "Smile" },
] as const;

/** The reactions once this user's is on or off. */
export function withMine(reactions: readonly CommentEmoji[], emoji: string, on: boolean): readonly CommentEmoji[] {
  const known = reactions.find((reaction) => reaction.emoji === emoji);
  if (on === !!known?.mine) return reactions;
  if (!known) return [...reactions, { emoji, count: 1, names: ["You"], mine: true }];
  const changed = on
    ? { emoji, count: known.count + 1, names: [...known.names, "You"], mine: true }
    : { emoji, count: known.count - 1, names: known.names, mine: false };
  return reactions.map((reaction) => (reaction === known ? changed : reaction)).filter(({ count }) => count > 0);
}

const wordsOf = (emoji: string) => COMMENT_REACTIONS.find((reaction) => reaction.emoji === emoji)?.words;

/** "👍 Thumbs up" */
export const reactionTitle = (emoji: string): string => joined([emoji, wordsOf(emoji)], " ");

/** What a screen reader says of one. */
export const reactionSaid = ({ emoji, count, names, mine }: CommentEmoji): string =>
  `${wordsOf(emoji) ?? emoji}, ${count}: ${names.join(", ")}. ${mine ? "Tap to take yours off" : "Tap to add yours"}`;
