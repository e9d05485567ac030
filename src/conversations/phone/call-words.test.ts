/*
 * Pins down the wording of calls and rings, and the counting behind the missed badge, with small
 * made-up records. The tables give an input beside the exact text expected; the later tests send
 * records through recentsOf first, so its sorting and filtering are covered too.
 */
import type { CompanionCall } from "@/records/companion";
import type { Ring } from "@/records/ring";
import { ringTitle, ringWords } from "@/records/ring-view";
import { speedDials } from "./call-tab/speed-dials";
import { callTitle, howLong, recentFacts, ringStatus } from "./call-words";
import { missedSinceCall, recentsOf } from "./recents";

const call = (given: Partial<CompanionCall> = {}): CompanionCall => ({
  _id: "call",
  at: 1,
  seconds: 6,
  live: false,
  surface: "phone",
  ...given,
});
const ring = (given: Partial<Ring> = {}): Ring => ({ _id: "ring", at: 1, status: "missed", ...given });

// The limit of 60 is checked before rounding, so 59.6 becomes "60 sec" and not "1 min". From there
// minutes are rounded: 89 / 60 is about 1.48 and gives 1, 90 / 60 is 1.5 and gives 2.
test.each([
  [0, "1 sec"],
  [59.4, "59 sec"],
  [59.6, "60 sec"],
  [89, "1 min"],
  [90, "2 min"],
])("a call of %s seconds took %s", (seconds, words) => expect(howLong(seconds)).toBe(words));

// Blank questions are passed over. In the last row 56 letters and three emoji of two units each
// make 62, over the limit of 60; a cut after 57 units would split the first emoji, so only the
// letters stay.
test.each([
  [undefined, "Call with Zovri"],
  [[{ asked: " " }, {}], "Call with Zovri"],
  [[{ asked: "" }, { asked: " What's on? " }], "What's on?"],
  [[{ asked: "a".repeat(60) }], "a".repeat(60)],
  [[{ asked: "a".repeat(61) }], `${"a".repeat(57)}…`],
  // Half of a character can't be sent on as a question.
  [[{ asked: `${"a".repeat(56)}${"🙂".repeat(3)}` }], `${"a".repeat(56)}…`],
])("a call with %j is named", (asks, title) => expect(callTitle(call({ asks }))).toBe(title));

// The dot inside 7.30 doesn't end the title's sentence, and the greeting is only removed when
// written with its capital.
test.each([
  [undefined, "", "Zovri rang you"],
  ["Zovri here. Press 1 for yes.", "", "Zovri rang you"],
  ["Zovri here. It's at 7.30! Go now.\nPress 1\nor 2.", "It's at 7.30! Go now.", "It's at 7.30!"],
  ["zovri here. Hello", "zovri here. Hello", "zovri here."],
  ["b".repeat(71), "b".repeat(71), `${"b".repeat(67)}…`],
])("of %j the user reads what matters", (said, words, title) => {
  expect(ringWords({ said })).toBe(words);
  expect(ringTitle({ said })).toBe(title);
});

test("the line under an entry says who rang whom, and what came of it", () => {
  const done = [{ summary: "Looked" }];
  const facts = recentsOf(
    [
      call({ at: 9, surface: "web", live: true }),
      call({ at: 8, asks: [{ done }, {}] }),
      call({ at: 7, asks: [{ done }, { done }] }),
    ],
    [
      ring({ at: 6, status: "declined" }),
      ring({ at: 5, status: "failed" }),
      ring({ at: 4, status: "answered", outcome: "remind" }),
      ring({ at: 3, kind: "test" }),
    ],
  ).map(recentFacts);
  // Seven entries give six lines, because the test ring is left out.
  expect(facts).toEqual([
    "You called from your computer · On now",
    "You called · 6 sec · 1 thing done",
    "You called · 6 sec · 2 things done",
    "Zovri rang · declined",
    "Zovri rang · missed",
    "Zovri rang you · Remind me",
  ]);
  expect([ring({ status: "failed" }), ring({ status: "ringing" })].map(ringStatus)).toEqual(["Missed", "Ringing"]);
});

// With a call at 2, the rings at 3 and 4 count; a call at 6 is later than all of them; without a
// call all three real rings count.
test("missed rings count from the last call on", () => {
  const rings = [ring({ at: 1 }), ring({ at: 3 }), ring({ at: 4, status: "declined" }), ring({ at: 5, kind: "test" })];
  expect(missedSinceCall(recentsOf([call({ at: 2 })], rings))).toBe(2);
  expect(missedSinceCall(recentsOf([call({ at: 6 }), call({ at: 2 })], rings))).toBe(0);
  expect(missedSinceCall(recentsOf([], rings))).toBe(3);
});

test.each([
  [undefined, "What's slipping this week?"],
  ["JP1042 Shed sign", "Where's Shed sign up to?"],
  ["1042B Bay Street hoarding, north side", "Where's Bay Street hoarding, north… up to?"],
  ["JP1042 ", "Where's JP1042 up to?"],
])("with a last job named %j one can ask %s", (label, question) => {
  // The newest call has no jobs, so the label must be found on the older one.
  const calls = [call({ at: 3, jobs: [] }), call({ at: 2, jobs: label ? [{ id: "job", label }] : undefined })];
  expect(speedDials(recentsOf(calls, []))[2]?.ask).toBe(question);
});
