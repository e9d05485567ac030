import { cameWords, citeColumns, placeWords } from "./cited-places";
import { counts, marked, words } from "./marked-words";

const hits = (...[text, line]: Parameters<typeof marked>) =>
  marked(text, line).flatMap((piece) => (piece.hit ? [piece.text] : []));

test("what a line says is marked in the row that it was read from", () => {
  const line = { name: "Menu boards", quantity: 12, width_mm: 600, height_mm: 900 };
  const row = "| 12 | Menu board | 600 x 900 |";
  expect(hits(row, line)).toEqual(["12", "Menu board", "600", "900"]);
  expect(
    marked(row, line)
      .map(({ text }) => text)
      .join(""),
  ).toBe(row);
  expect(hits("Sized 0.6m by 1,200mm, “Café” sign.", { name: "café", width_mm: 600, height_mm: 1200 })).toEqual([
    "0.6m",
    "1,200mm",
    "Café",
  ]);
});

test.each([
  ["four", "signs", true],
  ["x4", "colours", true],
  ["4pcs", "colours", true],
  ["4", "signs", true],
  ["4", "colours", false],
  ["four", "sides", false],
  ["40", "signs", false],
])("of four, “%s %s” tells the count: %s", (word, next, isCount) => {
  expect(counts(word, next, "4")).toBe(isCount);
  expect(hits(`${word} ${next}`, { name: "Flag", quantity: 1 })).toEqual([]);
});

test.each([
  ["2.4m", ["2.4", "2400"]],
  ["30cm", ["30", "300"]],
  ["1,200", ["1200"]],
  ["1200x600", ["1200", "600"]],
  ["The boxes of glasses", ["box", "glass"]],
  ["series", ["sery"]],
])("%s is compared by %j", (text, found) => {
  expect([...words(text)]).toEqual(found);
});

test("a quoted row stands under its headings, without its empty cells", () => {
  expect(citeColumns({ in: 0, said: "| 12 |  | Board |", head: "Qty | Code | What" })).toEqual([
    { head: "Qty", cell: "12" },
    { head: "What", cell: "Board" },
  ]);
  expect(citeColumns({ in: 0, said: "12 boards|600 wide" })).toBeUndefined();
  expect(citeColumns({ in: 0, said: "A | B", head: "No table" })).toEqual([{ cell: "A" }, { cell: "B" }]);
});

test("a place is named in a few words, with how it came", () => {
  expect(placeWords({ kind: "email", name: "dana@mill.example", when: "2026-03-07T09:00" })).toBe("dana · 7 Mar");
  expect(placeWords({ kind: "sheet", name: "Order.xlsx" })).toBe("Order.xlsx");
  const via = { how: "attached", from: "Dana", when: "2026-03-07" };
  expect(cameWords({ kind: "file", name: "a.pdf", via })).toBe("Attached to Dana's email, 7 Mar");
  expect(cameWords({ kind: "file", name: "a.pdf", via: { how: "link", from: "Dana" } })).toBe(
    "From the link in Dana's email",
  );
});
