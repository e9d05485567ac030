import type { CommentEmoji } from "@/records/comments";

/** The reactions to choose from. */
export const COMMENT_REACTIONS = [
  { emoji: "\u{1F44D}", words: "Thumbs up" },
  { emoji: "\u2705", words: "Done" },
  { emoji: "\u2764\uFE0F", words: "Love it" },
  { emoji: "\u{1F440}", words: "Looking at it" },
  { emoji: "\u{1F604}", words: "Smile" },
] as const;

/** Taps that the server hasn't confirmed yet: whether this user's reaction is to be on, by emoji. */
export type PendingReactions = Record<string, boolean | undefined>;

/** The server's reactions with this user's latest taps laid over them. */
export function shownReactions(reactions: readonly CommentEmoji[], pending: PendingReactions): CommentEmoji[] {
  const known = reactions.map((reaction) => {
    const { emoji, count, names, mine } = reaction;
    const on = pending[emoji] ?? mine;
    if (on === mine) return reaction;
    return on
      ? { emoji, mine: on, count: count + 1, names: [...names, "You"] }
      : { emoji, mine: on, count: count - 1, names };
  });
  const added = Object.keys(pending)
    .filter((emoji) => pending[emoji] && !reactions.some((reaction) => reaction.emoji === emoji))
    .map((emoji) => ({ emoji, count: 1, names: ["You"], mine: true }));
  return [...known, ...added].filter(({ count }) => count > 0);
}

const wordsOf = (emoji: string) => COMMENT_REACTIONS.find((reaction) => reaction.emoji === emoji)?.words;

/** "👍 Thumbs up" */
export const reactionTitle = (emoji: string): string => [emoji, wordsOf(emoji)].filter(Boolean).join(" ");

/** What a screen reader says of one. */
export const reactionSaid = ({ emoji, count, names, mine }: CommentEmoji): string =>
  `${wordsOf(emoji) ?? emoji}, ${count}: ${names.join(", ")}. ${mine ? "Tap to take yours off" : "Tap to add yours"}`;
