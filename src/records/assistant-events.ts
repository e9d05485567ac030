/** A record that the assistant shows as a card. */
export interface RecordCardItem {
  /** project, item, person, company, task, file, thread, guide, quote or another. */
  kind: string;
  id: string;
  note?: string;
}

interface EventData {
  kind?: string;
  turnId?: string;
  sequence?: number;
  parts?: { type: string; text?: string }[];
  message?: unknown;
  actions?: { toolName: string; input?: { title?: string; items?: RecordCardItem[] } }[];
}

/** One event of the user's conversation with the assistant. The ids sort as texts in the order of writing. */
export interface AssistantEvent {
  id: string;
  /** Where it stands in the conversation; only sent back, to ask for what came before it. */
  seq?: number | string;
  type: string;
  session_id: string;
  /** Where a message was written, when it wasn't in the app or on the website. */
  surface?: string;
  data?: EventData;
}

/** A day in what the assistant writes, as words or with words of its own: `@date:2026-03-12[Thursday]`. */
export type DateToken = `@date:${string}`;

/** What the assistant writes: lines that may be headings or points, with a `RecordLink` or a `DateToken` in them. */
export type ReplyMarkup = string;

export type BubblePart =
  { type: "text"; text: ReplyMarkup } | { type: "cards"; title?: string; items: RecordCardItem[] };

export interface UserBubble {
  id: string;
  role: "user";
  text: string;
  /** "via Telegram" */
  via?: string;
}

interface BannerBubble {
  id: string;
  role: "banner";
  text: string;
}

export interface ReplyBubble {
  id: string;
  role: "assistant";
  parts: BubblePart[];
}

/** What a screen draws of a conversation. */
export type AssistantBubble = UserBubble | BannerBubble | ReplyBubble;

const VIA_WORDS: ReadonlyMap<string, string> = new Map([
  ["telegram", "via Telegram"],
  ["sms", "by text"],
  ["email", "by email"],
]);

const OUT_OF_CREDIT =
  /positive credit balance|insufficient[ _](funds|credits?|balance)|credit balance is too low|out of credits?\b/i;

const PAUSED =
  "Zovri's AI is paused for a little while, so your assistant can't answer yet. Nothing is lost: try again later.";

const TURN_ENDS = ["turn.completed", "turn.failed", "turn.cancelled"];

/** A message, if the turn has one on screen, and what was answered to it. */
interface Turn {
  message?: UserBubble | BannerBubble;
  reply?: ReplyBubble;
}

/** The bubbles of a conversation, from its events in the order of their ids. */
export function bubblesFrom(events: AssistantEvent[]): AssistantBubble[] {
  const turns: Turn[] = [];
  const latest = new Map<string, Turn>();
  const seen = new Set<string>();
  const begin = (key: string, turn: Turn) => {
    turns.push(turn);
    latest.set(key, turn);
    return turn;
  };

  for (const event of events) {
    const { id, type, data = {} } = event;
    const key = `${event.session_id}:${data.turnId ?? ""}`;
    if (type === "message.received") {
      const messageKey = `${key}:${data.sequence}`;
      if (data.kind === "execution.background_task" || seen.has(messageKey)) continue;
      seen.add(messageKey);
      begin(key, { message: messageOf(event) });
    } else if (type === "turn.failed") {
      const turn = latest.get(key);
      if (turn && !turn.reply?.parts.length && OUT_OF_CREDIT.test(String(data.message)))
        turn.reply = { id: `${id}-paused`, role: "assistant", parts: [{ type: "text", text: PAUSED }] };
    } else if (type === "message.completed" || type === "actions.requested") {
      const turn = latest.get(key) ?? begin(key, {});
      turn.reply ??= { id: `${id}-reply`, role: "assistant", parts: [] };
      turn.reply.parts.push(...partsOf(event));
    }
  }
  return turns.flatMap(shownOf);
}

/** A check-in or a reminder shows once the assistant has something to say about it. */
function shownOf({ message, reply }: Turn): AssistantBubble[] {
  const answers = reply?.parts.length ? [reply] : [];
  return message && (message.role === "user" || answers.length) ? [message, ...answers] : answers;
}

function messageOf({ id, surface = "", data = {} }: AssistantEvent): UserBubble | BannerBubble {
  const text = userText(data);
  const banner = bannerFor(text);
  if (banner) return { id, role: "banner", text: banner };
  return { id, role: "user", text, via: VIA_WORDS.get(surface) };
}

/** What a message says. The server gives it back as it was sent. */
export function userText({ parts = [], message }: EventData = {}): string {
  const typed = parts.map(({ type, text = "" }) => (type === "text" ? text : "")).join("");
  return typed.trim() || String(message ?? "").trim();
}

/** What the assistant tells itself to do begins with a mark, and shows as one small line. */
export type AssistantBanner = `[zovri:${"check-in" | "reminder"}]${string}`;

function bannerFor(text: string): string | undefined {
  if (text.startsWith("[zovri:check-in]")) return "Hourly check-in";
  const reminder = /^\[zovri:reminder\][^:]*:\s*(.*)/s.exec(text);
  return reminder ? `Reminder — ${reminder[1]?.slice(0, 120)}` : undefined;
}

function partsOf({ type, data = {} }: AssistantEvent): BubblePart[] {
  if (type === "message.completed") {
    const text = data.message;
    return typeof text === "string" && text.trim() ? [{ type: "text", text }] : [];
  }
  return (data.actions ?? []).flatMap(({ toolName, input }) =>
    toolName === "show" && input?.items?.length ? { type: "cards", title: input.title, items: input.items } : [],
  );
}

/** Whether the assistant is at work. */
export function isWorking(events: AssistantEvent[]): boolean {
  const last = events.findLast(({ type }) => type === "turn.started" || TURN_ENDS.includes(type));
  return last?.type === "turn.started";
}

/** How many turns have ended, well or not. */
export const finishedTurns = (events: AssistantEvent[]): number =>
  events.filter(({ type }) => TURN_ENDS.includes(type)).length;
