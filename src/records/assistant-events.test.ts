/*
 * Checks how a stream of assistant events is folded into chat bubbles, and how the start and end
 * of turns are read from it. Small builders make short tuples, `eventsOf` fills them out into
 * events, and `shown` boils the resulting bubbles down to literals that a table can compare. The
 * later tests call the functions directly, because they look at `via`, which `shown` drops, or at
 * turns instead of bubbles.
 */
import { type AssistantEvent, bubblesFrom, finishedTurns, isWorking } from "./assistant-events";

type Given = [type: string, data?: AssistantEvent["data"], surface?: string];

/**
 * All events share one session, so the turn id alone decides which of them belong together. Ids
 * start again at e0 with each call.
 */
const eventsOf = (...given: Given[]): AssistantEvent[] =>
  given.map(([type, data, surface], index) => ({ id: `e${index}`, type, session_id: "s", surface, data }));

/**
 * Whatever `data` holds replaces the defaults. A second message in turn 1 needs its own
 * `sequence`, or it counts as a repeat and is dropped.
 */
const asked = (text: string, data?: AssistantEvent["data"], surface?: string): Given => [
  "message.received",
  { turnId: "1", sequence: 1, parts: [{ type: "text", text }], ...data },
  surface,
];
const said = (message: string, turnId = "1"): Given => ["message.completed", { turnId, message }];
const failed = (message: string, turnId = "1"): Given => ["turn.failed", { turnId, message }];
/**
 * Without ids the list of items is empty, which adds no part to the reply.
 */
const showed = (...ids: string[]): Given => [
  "actions.requested",
  { turnId: "1", actions: [{ toolName: "show", input: { items: ids.map((id) => ({ kind: "project", id })) } }] },
];

/** The bubbles in short: who speaks, and what they say. */
const shown = (...given: Given[]) =>
  bubblesFrom(eventsOf(...given)).map((bubble) =>
    bubble.role === "assistant"
      ? bubble.parts.map((part) => (part.type === "text" ? part.text : part.items.map(({ id }) => id)))
      : `${bubble.role}: ${bubble.text}`,
  );

/**
 * A list, since a reply is shown as the list of its parts.
 */
const PAUSED = [expect.stringContaining("paused for a little while")];

// In the background row the message is skipped, so the answer opens a turn that has no message.
// The reminder's 300 letters are cut to 120, after the blanks behind the colon are dropped. The
// failure in turn "2" finds no turn to attach to and shows nothing.
test.each<[string, Given[], unknown[]]>([
  [
    "a question and all that was answered to it",
    [asked("Hi"), said("Hello"), showed("j1"), said(" ")],
    ["user: Hi", ["Hello", ["j1"]]],
  ],
  ["a message that arrives twice, once", [asked("Hi"), asked("Hi")], ["user: Hi"]],
  [
    "answers go to the last message of their turn",
    [asked("One"), asked("Two", { sequence: 2 }), said("Both")],
    ["user: One", "user: Two", ["Both"]],
  ],
  [
    "work in the background shows nothing",
    [asked("Sort mail", { kind: "execution.background_task" }), said("Done")],
    [["Done"]],
  ],
  ["a check-in with nothing to say", [asked("[zovri:check-in] Look"), showed()], []],
  [
    "a check-in that found something",
    [asked("[zovri:check-in] Look"), said("Late!")],
    ["banner: Hourly check-in", ["Late!"]],
  ],
  [
    "a reminder, cut short",
    [asked(`[zovri:reminder] due:\n ${"x".repeat(300)}`), said("Now")],
    [`banner: Reminder — ${"x".repeat(120)}`, ["Now"]],
  ],
  ["a reminder without words is a message", [asked("[zovri:reminder] due")], ["user: [zovri:reminder] due"]],
  ["no credit left", [asked("Hi"), failed("Your credit balance is too low")], ["user: Hi", PAUSED]],
  [
    "no credit left in the middle of an answer",
    [asked("Hi"), said("Hello"), failed("Out of credits")],
    ["user: Hi", ["Hello"]],
  ],
  [
    "any other failure, or one of no known message",
    [asked("Hi"), failed("Busy"), failed("out of credit", "2")],
    ["user: Hi"],
  ],
  ["events with nothing in them", [["message.received"], ["actions.requested"], ["news"]], ["user: "]],
])("%s", (_what, events, bubbles) => {
  expect(shown(...events)).toEqual(bubbles);
});

test("a message from elsewhere says so, if the app knows the place", () => {
  const bubbles = bubblesFrom(eventsOf(asked("A", {}, "telegram"), asked("B", { sequence: 2 }, "pigeon")));
  expect(bubbles).toEqual([
    expect.objectContaining({ via: "via Telegram" }),
    expect.objectContaining({ via: undefined }),
  ]);
});

test("the assistant is at work from the start of a turn to its end, however it ends", () => {
  // The last start comes after the failure, and a completed message ends no turn: still working,
  // with one turn finished.
  const begun = eventsOf(["turn.started"], ["turn.failed"], ["turn.started"], said("…"));
  expect([isWorking(begun), finishedTurns(begun)]).toEqual([true, 1]);
  const ended = [...begun, ...eventsOf(["turn.cancelled"])];
  expect([isWorking(ended), finishedTurns(ended)]).toEqual([false, 2]);
  expect(isWorking([])).toBe(false);
});
