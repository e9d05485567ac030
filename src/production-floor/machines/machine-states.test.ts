/*
 * Checks how supplies are sorted, judged and coloured, and how running times and states are
 * worded, mostly at the values on either side of a limit.
 */
import { levelWords, minutes, stateWords, supplyLevels } from "./machine-states";

const ink = { name: "Black", kind: "ink" };
const states = (lowAt: number | undefined, ...levels: number[]) =>
  supplyLevels({ lowAt, supplies: levels.map((percent) => ({ ...ink, percent })) }).map(({ state }) => state);

test("an ink runs low as it empties, a container as it fills, unless the machine says otherwise", () => {
  // Both limits belong to the worse state: 5 is already empty and 15 already low.
  expect(states(undefined, 5, 15, 16)).toEqual(["empty", "low", "ok"]);
  expect(states(25, 20, 26)).toEqual(["low", "ok"]);
  const container = { name: "Waste", kind: "container", waste: true };
  const levels = supplyLevels({
    supplies: [
      { ...container, percent: 96 },
      { ...container, percent: 82 },
      { ...ink, percent: 3, state: "ok" },
      { ...ink },
      { name: "Heads", kind: "part", percent: 50 },
    ],
  });
  // Inks come first though given last. 96% full leaves 4, so "empty"; 82% leaves 18, above 15. The
  // machine's own "ok" outweighs 3%, and the unmeasured ink and the part are dropped.
  expect(levels.map((level) => [levelWords(level), level.state])).toEqual([
    ["Black 3%", "ok"],
    ["Waste 96% full", "empty"],
    ["Waste 82% full", "ok"],
  ]);
});

test("inks are known by their names", () => {
  const colours = ["Light Cyan", "LightCyan", "Light-Cyan", "Gloss"].map(
    (name) => supplyLevels({ supplies: [{ ...ink, name, percent: 50 }] })[0]?.colour,
  );
  // The hyphen fits no "light" pattern, so plain cyan catches it.
  expect(colours).toEqual(["#67E8F9", "#67E8F9", "#06B6D4", "#94A3B8"]);
});

test.each([
  [0.5, "under a minute"],
  [59.4, "59 min"],
  [59.7, "60 min"],
  [119.4, "1 h 59 min"],
  [119.7, "2 h"],
  [125, "2 h 5 min"],
])("%s minutes read %s", (count, words) => expect(minutes(count)).toBe(words));

test("what a machine does is called after its kind", () => {
  expect(["printer", "cutter", "laminator"].map((kind) => stateWords("working", kind))).toEqual([
    ...["Printing", "Cutting", "Working"],
  ]);
  expect(stateWords("asleep")).toBe("Not connected");
});
