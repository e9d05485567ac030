/*
 * Checks how a line's steps are split into tracks, which of them are next, and what words and bar
 * come of it. Lines are written as short strings that a helper turns into steps, so one table row
 * shows a whole line with its parts.
 */
import { phaseOf } from "@/records/status-words";
import type { RouteStep } from "@/records/steps";
import { allSteps, barFill, nextStepOf, nowOf, progressWords, tracksOf } from "./tracks";

/** "artwork+ cut" are two steps, the first one done. */
const steps = (words: string, of = ""): RouteStep[] =>
  words
    .split(" ")
    .filter(Boolean)
    .map((word, position) => {
      const name = word.replace("+", "");
      // Just these three types may stand before the parts. Any other word becomes production, so
      // "pack" ends up behind them.
      const type = ["design", "artwork", "print_file"].includes(name) ? name : "production";
      const done = word.endsWith("+") ? { doneAt: 1 } : {};
      // The place in the string gives the order, and the prefix keeps the ids of different parts
      // apart.
      return { _id: `${of}${position}`, processId: name, name, type, position, materials: [], ...done };
    });
const part = (name: string, words: string) => ({ id: name, name, steps: steps(words, name) });
const names = (list: readonly RouteStep[]) => list.map(({ name }) => name).join(" ");

test.each([
  ["a line without parts goes step by step", "artwork+ cut pack", [], "cut"],
  [
    "each part has a next step, beside the line's own artwork",
    "artwork pack",
    ["print cut", "weld"],
    "artwork print weld",
  ],
  ["what follows the parts waits for them", "artwork+ pack", ["print+", "weld"], "weld"],
  ["and is next once they are through", "artwork+ pack", ["print+", "weld+"], "pack"],
])("%s", (_what, own, parts, now) => {
  // With "artwork pack" and the parts "print cut" and "weld", artwork leads and is open, so it is
  // next along with print and weld, while pack waits.
  const tracks = tracksOf(
    steps(own),
    parts.map((words) => part(words, words)),
  );
  expect(names(nowOf(tracks))).toBe(now);
});

test("steps that aren't kept yet or not used any more count nowhere", () => {
  const [gone, pending, real] = steps("old new cut") as [RouteStep, RouteStep, RouteStep];
  // One step is archived and one has a pending id, which leaves "cut" alone. The part below holds
  // just an archived step and so drops out.
  const mixed = [{ ...gone, archived: true }, { ...pending, _id: "pending:1" }, real];
  expect(
    names(allSteps(tracksOf(mixed, [{ ...part("Header", ""), steps: [gone].map((s) => ({ ...s, archived: true })) }]))),
  ).toBe("cut");
  expect(nextStepOf(mixed)?.name).toBe("cut");
  // A live step on a part is enough to leave no step for one tap, even when that step is already
  // ticked.
  expect(nextStepOf(mixed, [part("Header", "print+")])).toBeUndefined();
});

test.each([
  ["with_customer", "print_file", 1, "Waiting for approval"],
  ["changes", "print_file", 1, "Changes asked for · print_file"],
  ["printing", "cut weld cut", 1, "Next: cut, weld"],
  ["printing", "", 1, "Printing"],
  [undefined, "", 1, "All done"],
])("a line in phase %s with %s next says so", (phase, now, quantity, words) => {
  // A name that comes up twice is told once: "cut weld cut" gives "Next: cut, weld".
  expect(progressWords(phase ? phaseOf({ phase }) : undefined, steps(now), quantity)).toBe(words);
});

test("counted pieces are told, and a waiting line shows a sliver", () => {
  // At 0 of 5 a waiting phase lifts the bar to 12, while printing leaves it at 0. Without steps it
  // stays at 0, although artwork is a waiting phase too.
  const [cut] = steps("cut") as [RouteStep];
  expect(progressWords(undefined, [{ ...cut, qtyDone: 3 }], 10)).toBe("cut · 3 of 10 done");
  expect(barFill(0, 5, phaseOf({ phase: "with_customer" }))).toBe(12);
  expect(barFill(0, 5, phaseOf({ phase: "printing" }))).toBe(0);
  expect(barFill(0, 0, phaseOf({ phase: "artwork" }))).toBe(0);
});
