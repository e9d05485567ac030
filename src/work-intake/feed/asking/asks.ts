import type { AssistantBubble, ReplyBubble, UserBubble } from "@/records/assistant-events";
import type { Instant } from "@/records/time";
import type { Tone } from "@/screen-kit/theme-tokens";

/** A question about a card. */
export interface FeedAsk {
  id: string;
  cardKey: string;
  text: string;
  at: Instant;
  /** The newest event when it went out: its own message comes later. Missing until then. */
  after?: string;
  /** Why it didn't reach the assistant, as far as anybody knows. */
  failed?: string;
  /** No answer came, so it may have arrived all the same. */
  lost?: boolean;
}

export interface AskAnswer {
  /** The question as it stands in the conversation. */
  own?: UserBubble;
  replies: ReplyBubble[];
}

const NO_ANSWER: AskAnswer = { replies: [] };

/** What the conversation says to each question, by their ids. Of two questions in the same words each has its own. */
export function answersTo(asks: readonly FeedAsk[], bubbles: readonly AssistantBubble[]): Map<string, AskAnswer> {
  const answers = new Map<string, AskAnswer>();
  const taken = new Set<string>();
  // One that may never have arrived doesn't take the message of another in the same words.
  const surestFirst = [...asks].sort((one, other) => Number(!!one.lost) - Number(!!other.lost));
  for (const { id, text, after, failed, lost } of surestFirst) {
    const index = bubbles.findIndex(
      (bubble) =>
        (!failed || lost) &&
        after !== undefined &&
        bubble.role === "user" &&
        bubble.text === text &&
        bubble.id > after &&
        !taken.has(bubble.id),
    );
    const own = bubbles[index];
    if (own?.role !== "user") continue;
    taken.add(own.id);
    const later = bubbles.slice(index + 1);
    const next = later.findIndex(({ role }) => role === "user");
    const replies = later
      .slice(0, next < 0 ? undefined : next)
      .flatMap((bubble) => (bubble.role === "assistant" && bubble.parts.length ? bubble : []));
    answers.set(id, { own, replies });
  }
  return answers;
}

export const answerOf = (answers: ReadonlyMap<string, AskAnswer>, { id }: FeedAsk): AskAnswer =>
  answers.get(id) ?? NO_ANSWER;

export type AskStatus = "unsent" | "working" | "answered" | "quiet";

export const ASK_STATUSES: Record<AskStatus, { words: string; tone: Tone }> = {
  unsent: { words: "not sent", tone: "danger" },
  working: { words: "on it", tone: "neutral" },
  answered: { words: "answered", tone: "success" },
  quiet: { words: "couldn't answer", tone: "danger" },
};

/** After so long without a word from an idle assistant none will come. */
const QUIET_AFTER_MS = 12_000;

interface Moment {
  /** The assistant is at work. */
  working: boolean;
  /** The question that was sent last. */
  newest?: FeedAsk;
  now: Instant;
}

export function statusOf(ask: FeedAsk, answer: AskAnswer, { working, newest, now }: Moment): AskStatus {
  const { replies } = answer;
  if (isUnsent(ask, answer)) return "unsent";
  if (replies.length) return working && ask.id === newest?.id ? "working" : "answered";
  return working || now - ask.at <= QUIET_AFTER_MS ? "working" : "quiet";
}

/** What stands in the conversation has arrived, whatever was said of it before. */
export const isUnsent = ({ failed }: FeedAsk, { own }: AskAnswer): boolean => !!failed && !own;

export const isWaiting = (ask: FeedAsk, answer: AskAnswer): boolean => !isUnsent(ask, answer) && !answer.replies.length;
