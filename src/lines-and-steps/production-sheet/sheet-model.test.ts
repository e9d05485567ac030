/*
 * Checks how rows of steps become ordered columns with counts, which columns can be ticked at
 * once, and how a name is cut to initials. `row` writes a line as words, one for each step, and
 * `sheetColumnOf` gives each step its column.
 */
import { type Process, sheetColumnOf } from "@/records/processes";
import type { RouteStep } from "@/records/steps";
import { canTickAll, initialsOf, productionSheet } from "./sheet-model";

/**
 * An empty entry has no type and ranks as production. The verbs of "saw" and "plotter" differ in
 * case and spaces, yet both have to land in the column `w:cut`.
 */
const processes: Record<string, Pick<Process, "type" | "verb">> = {
  proof: { type: "print_file" },
  hang: { type: "install", verb: "Put" },
  print: {},
  laminate: {},
  saw: { verb: "Cut" },
  plotter: { verb: " cut " },
};

/** "print+ saw" are two steps, the first one ticked. */
const row = (words: string) => ({
  line: words,
  steps: words.split(" ").map((word, position): RouteStep => {
    const name = word.replace("+", "");
    const column = sheetColumnOf({ _id: name, name, ...processes[name] });
    const done = word.endsWith("+") ? { doneAt: 1 } : {};
    return {
      _id: `${words}${position}`,
      processId: name,
      name,
      position,
      materials: [],
      column,
      ...processes[name],
      ...done,
    };
  }),
});
const columns = (...rows: string[]) =>
  productionSheet(rows.map(row))
    .columns.map(({ label }) => label)
    .join(" ");

// In the first case "hang" is seen first, but the levels 2, 3 and 5 put it last. In the second,
// "print" comes before "laminate" because one line goes through them in that order.
test.each([
  ["kinds go from the proof to the install", ["hang", "print proof"], "proof print hang"],
  ["columns of one kind follow the lines", ["laminate", "print laminate"], "print laminate"],
  ["a loop leaves the first seen first", ["print laminate", "laminate print"], "print laminate"],
  ["processes with the same verb share a column", ["saw", "plotter print"], "Cut print"],
])("%s", (_what, rows, order) => {
  expect(columns(...rows)).toBe(order);
});

test("boxes are counted by row and by column, and only the floor's own are ticked together", () => {
  // Three steps are cuts and two of them are ticked, hence 2 of 3. The proof has a box left too,
  // but its kind has to be looked at one by one.
  const { columns: all, rows } = productionSheet([row("proof saw+ plotter"), row("saw+")]);
  expect(all).toMatchObject([
    { label: "proof", done: 0, total: 1 },
    { label: "Cut", done: 2, total: 3 },
  ]);
  expect(rows.map(({ done, total }) => `${done}/${total}`)).toEqual(["1/3", "1/1"]);
  expect(rows[0]?.cells.get("w:cut")).toHaveLength(2);
  expect(all.map(canTickAll)).toEqual([false, true]);
});

// What follows the @ and a closing bracketed note are dropped before the name is split; a single
// word gives its first two letters.
test.each([
  ["Tom Bright", "TB"],
  ["tom.bright@signs.example", "TB"],
  ["grace okafor (office)", "GO"],
  ["tom", "To"],
  [undefined, ""],
])("%s is %s under a tick", (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});
