import type { PagedFile, PageMap } from "@/records/artwork-pages";
import { pageIs, sameSlots, slotWords, targetsFor, withPage } from "./page-slots";

const parts = [
  { id: "a", name: "A" },
  { id: "b", name: "B" },
];

const file = (pages: number, slots: PagedFile["slots"] = []): PagedFile => ({
  fileId: "f",
  name: "Signs.pdf",
  role: "source_artwork",
  pages,
  slots,
  presets: [],
  answers: {},
});

test.each<[string, Partial<PageMap>, number, string[]]>([
  ["a line of one piece", {}, 2, ["The whole line"]],
  ["one that is printed on both sides", { double: true }, 2, ["Front", "Back"]],
  ["copies, when there are more pages than sides", { quantity: 3 }, 2, ["Copy 1", "Copy 2", "Copy 3"]],
  ["copies that the pages don't reach", { quantity: 3, double: true }, 2, ["Front", "Back"]],
  [
    "parts with two sides",
    { parts, double: true },
    4,
    ["A · front", "A · back", "B · front", "B · back", "Front", "Back"],
  ],
])("what a page can be of %s", (_what, map, pages, words) => {
  const whole = { lineId: "l", files: [], parts: [], quantity: 1, ...map };
  expect(targetsFor(whole, file(pages)).map((target) => slotWords(target, whole.parts))).toEqual(words);
});

test("nobody picks from more than 60 copies", () => {
  const map = { lineId: "l", files: [], parts: [], quantity: 100 };
  expect(targetsFor(map, file(5))).toHaveLength(60);
});

test("a page gets its new place, and the other pages keep theirs", () => {
  const before = file(3, [
    { page: 1, part: "a" },
    { page: 2, part: "a" },
    { page: 2, part: "b" },
  ]);
  expect(pageIs(before, 2, parts)).toBe("A, B");
  expect(withPage(before, 2)).toEqual([{ page: 1, part: "a" }]);
  const after = withPage(before, 1, { part: "gone", copy: 2, side: "b" });
  expect(pageIs(file(3, after), 1, parts)).toBe("A part · copy 2 · back");
  expect(sameSlots(after, [...after].reverse())).toBe(true);
  expect(sameSlots(after, before.slots)).toBe(false);
});
