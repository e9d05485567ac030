/*
 * Plans each move in the list as shown, then replays it on the list as it has become; every letter
 * is an entry and its own id.
 */
import { plannedMove } from "./planned-move";

// Moving c to 1 in "abcd" passes b alone. In "bacd" b stands at 0, so c lands there: "cbad".
test.each([
  ["up by one place", "abcd", "c", 1, "abcd", "acbd"],
  ["down by one place", "abcd", "b", 2, "abcd", "acbd"],
  ["to the top", "abcd", "d", 0, "abcd", "dabc"],
  ["up, past one that has moved meanwhile", "abcd", "c", 1, "bacd", "cbad"],
  ["up, past one that stands below it by now", "abcd", "c", 1, "acdb", "acdb"],
  ["to the top, where the first has gone to the end", "abcd", "c", 0, "bcda", "cbda"],
  ["to the end, where another is new", "abc", "a", 2, "abnc", "bnca"],
  ["past one that is gone", "abc", "c", 1, "ac", "ac"],
  ["though it is gone itself", "abc", "c", 1, "ab", "ab"],
])("an entry goes %s", (_what, shown, id, to, now, expected) => {
  const moved = plannedMove([...shown], id, to)([...now], (entry) => entry);
  expect(moved.join("")).toBe(expected);
});
