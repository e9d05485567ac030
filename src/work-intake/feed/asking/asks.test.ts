import type { AssistantBubble } from "@/records/assistant-events";
import { answerOf, answersTo, type FeedAsk, statusOf } from "./asks";

const asked = (id: string, text: string, more: Partial<FeedAsk> = {}): FeedAsk => ({
  id,
  cardKey: id,
  text,
  at: 0,
  after: "02",
  ...more,
});
const message = (id: string, text: string): AssistantBubble => ({ id, role: "user", text });
const reply = (id: string, text: string): AssistantBubble => ({
  id,
  role: "assistant",
  parts: [{ type: "text", text }],
});

test("each question finds its own message, also beside others in the same words", () => {
  const bubbles = [
    message("01", "Why?"),
    reply("02", "From before"),
    message("03", "Why?"),
    reply("04", "The first"),
    { id: "05", role: "banner", text: "Hourly check-in" } as const,
    reply("06", "And more"),
    message("07", "Who?"),
    reply("071", "The third"),
    message("08", "Why?"),
    reply("09", "The second"),
  ];
  const asks = [
    asked("never sent", "Why?", { failed: "No signal" }),
    asked("never arrived", "Why?", { failed: "No signal", lost: true }),
    asked("first", "Why?"),
    asked("on its way", "Why?", { after: undefined }),
    asked("second", "Why?"),
    asked("third", "Why?"),
    asked("arrived after all", "Who?", { failed: "No signal", lost: true }),
  ];
  const answers = answersTo(asks, bubbles);
  expect(asks.map((ask) => answerOf(answers, ask).replies.map(({ id }) => id))).toEqual([
    [],
    [],
    ["04", "06"],
    [],
    ["09"],
    [],
    ["071"],
  ]);
});

test.each([
  ["one that failed", { failed: "No signal" }, 0, true, 0, "unsent"],
  ["the newest, half answered", {}, 1, true, 99_000, "working"],
  ["one that is answered", {}, 1, false, 99_000, "answered"],
  ["one that waits its turn", {}, 0, true, 99_000, "working"],
  ["one that was just sent", {}, 0, false, 12_000, "working"],
  ["one that nothing came of", {}, 0, false, 12_001, "quiet"],
])("how it stands with %s", (_what, more, replies, working, now, status) => {
  const ask = asked("1", "Why?", more);
  const answer = { replies: replies ? [{ id: "2", role: "assistant" as const, parts: [] }] : [] };
  expect(statusOf(ask, answer, { working, newest: ask, now })).toBe(status);
});
