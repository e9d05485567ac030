/*
 * Checks which past lines show, folded or not, and the exact words around them. `past` and
 * `working` fill in the smallest records that the functions take, so a case names only the fields
 * it turns on.
 */
import type { PastLine, PriceWorking } from "@/records/price-working";
import { pastLinesShown, pastLineWords, price } from "./working-words";

const past = (fields: Partial<PastLine> = {}): PastLine => ({
  id: "past",
  description: "Fascia",
  date: "2025-03-06",
  quantity: 1,
  counted: true,
  ...fields,
});
/**
 * Without `morePastLines` the field is undefined, and `pastLinesShown` then counts it as 0.
 */
const working = (counted: number, others: number, morePastLines?: number): PriceWorking => ({
  source: "history",
  label: "From recent jobs",
  quantity: 1,
  facts: [],
  steps: [],
  morePastLines,
  pastLines: [...Array(counted).fill(past()), ...Array(others).fill(past({ counted: false }))],
});

// Folded, 6 counted lines and 2 others show 4 and leave 8 - 4 = 4 for the button. In the second
// case the 9 go unsaid, because a line that is already here is still hidden.
test.each([
  ["some of many", working(6, 2), true, 4, "Show 4 more like them", undefined],
  ["one that doesn't count", working(3, 1, 9), true, 3, "Show 1 more like it", undefined],
  ["all of them", working(6, 2, 1), false, 8, undefined, "and 1 more like it"],
  ["none that count", working(0, 2), true, 0, "Show 2 more like them", undefined],
])("of the past lines, %s show", (_what, from, isFolded, count, unfold, unsent) => {
  const { shown, ...words } = pastLinesShown(from, isFolded);
  expect([shown.length, words]).toEqual([count, { unfold, unsent }]);
});

test("a past line says on which job it was, and what it cost", () => {
  const line = past({ jobNumber: "JP1001", company: "Harbour Café", width_mm: 900, height_mm: 600, quantity: 3 });
  // With `perSqm` false the 90 is passed over for the price of one.
  expect(pastLineWords({ ...line, each: 120.5, perSqm: 90 }, false)).toEqual({
    title: "JP1001 Harbour Café",
    subtitle: "Fascia",
    meta: "6 Mar 2025 · 900 × 600 · 3 of them",
    price: "$120.50 each",
  });
  expect(pastLineWords(past({ jobName: "Shopfront", company: "Harbour Café", counted: false }), true)).toEqual({
    title: "Shopfront",
    subtitle: "Harbour Café · Fascia",
    meta: "6 Mar 2025 · not counted",
    price: undefined,
  });
  expect([price(1234.5), price(1200)]).toEqual(["$1,234.50", "$1,200"]);
});
