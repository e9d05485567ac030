/*
 * Checks how lines are sorted under group headings and in which order the rows come out, by
 * comparing their keys joined into one string.
 */
import type { LineItem } from "@/records/lines";
import { lineSections, rowsOf } from "./line-sections";

const line = (_id: string, group_key?: string): LineItem => ({
  _id,
  kind: "item",
  name: _id,
  attributes: { group_key },
});
const groups = [
  { key: "stage", name: "Stage" },
  { key: "bar", name: "Bar" },
];

// Line c names a group that isn't listed, so it stands with a, above the first heading.
test.each([
  [true, "a c heading stage nothing stage heading bar b"],
  [false, "a c heading bar b"],
])("lines stand under their groups; empty ones are there for those who fill them: %s", (fills, rows) => {
  const sections = lineSections([line("a"), line("b", "bar"), line("c", "gone")], groups, fills);
  expect(
    rowsOf(sections)
      .map(({ key }) => key)
      .join(" "),
  ).toBe(rows);
});
