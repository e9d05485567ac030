/*
 * Pins down how a job's lines are sorted, held up, priced and offered a product, using plain
 * objects made by `line`. Each test compares names or single answers, and the tests share only
 * that helper and the constant `done`.
 */
import { holdOf } from "./line-holds";
import { orderLines } from "./line-order";
import { aiPriceOf, linesWithoutProduct, priceWasTyped, waitingForReview } from "./line-prices";
import type { LineAttributes, LineItem } from "./lines";

const line = (name: string, attributes: LineAttributes = {}, stage?: string): LineItem => ({
  _id: name,
  kind: "item",
  name,
  stage,
  attributes,
});

test("lines go by place, then by name; groups in their own order, after the lines in none", () => {
  const lines = [
    line("D", { group_key: "stage" }),
    line("C", { line_order: "1" as never, group_key: "gone" }),
    line("B", { line_order: 2, group_key: "bar" }),
    line("A", { line_order: 7, group_key: "stage" }),
    line("E", { line_order: 7 }),
  ];
  const names = (keys?: string[]) => orderLines(lines, keys).map(({ name }) => name);
  // B's 2 comes before the 7 of A and E, whose names then decide. C's place is text and counts as
  // none, so C ends up beside D.
  expect(names()).toEqual(["B", "A", "E", "C", "D"]);
  // C's group isn't among the keys, so C stands with the ungrouped E, ahead of "stage" and "bar".
  expect(names(["stage", "bar"])).toEqual(["E", "C", "A", "D", "B"]);
  expect(orderLines([line("A"), line(null as never)]).map(({ name }) => name)).toEqual([null, "A"]);
});

test("a hold without a known reason holds nothing up", () => {
  expect(holdOf(line("A", { hold: { reason: "waiting_stock", note: "" } }))).toEqual({ label: "Waiting on stock" });
  // Every object inherits `toString`, so a lookup that accepted inherited keys would find a reason
  // here.
  for (const hold of [{ reason: "toString" }, {}, null as never]) expect(holdOf(line("A", { hold }))).toBeUndefined();
});

const done = { state: "done", total: 101, confidence: "medium" } as const;

// Either allowance is enough: 1 on 20 is 5 %, yet only a dollar, while 3 on 100 is over both.
test.each<[string, LineAttributes, boolean]>([
  ["it lies within 2 %", { line_total: 100, ai_price: done }, false],
  ["it lies beyond 2 %", { line_total: 100, ai_price: { ...done, total: 103 } }, true],
  ["it lies within a dollar", { line_total: 20, ai_price: { ...done, total: 21 } }, false],
  ["the line has no price", { ai_price: done }, true],
  ["the price is made of one and how many", { unit_price: 10, quantity: 5, ai_price: { ...done, total: 50 } }, false],
  ["it is a guess", { ai_price: { ...done, confidence: "low" } }, false],
  ["it is on the line", { ai_price: { ...done, applied: true } }, false],
])("an AI price waits to be looked at: %s", (_why, attributes, waits) => {
  expect(Boolean(waitingForReview(attributes))).toBe(waits);
});

test("what isn't an AI price is none, and only typed prices count as typed", () => {
  for (const ai_price of ["done", null, { total: 3 }]) expect(aiPriceOf({ ai_price } as never)).toBeUndefined();
  expect(priceWasTyped({ unit_price: 3, price_source: "typed_rate" })).toBe(true);
  // A price that names no source counts as typed; a source without a price doesn't.
  expect(priceWasTyped({ unit_price: 3 })).toBe(true);
  expect(priceWasTyped({ line_total: 3, price_source: "override" })).toBe(false);
  expect(priceWasTyped({ price_source: "typed" })).toBe(false);
});

test("work, cancelled lines and those looked at before are not offered a product", () => {
  // Work is told by whole words in either case, so "Installer's" passes. "New board" is offered
  // again because its earlier answer was for the name "Board".
  const lines = [
    line("Banner"),
    line("LABOR for the banner"),
    line("Installer's vest"),
    line("Flag", {}, "cancelled"),
    line("Board", { product_match: { none: true, name: "Board" } }),
    line("New board", { product_match: { none: true, name: "Board" } }),
    line("Skipped", { fill_skip: true }),
    line("Van", { item_type: "hire" }),
  ];
  expect(linesWithoutProduct(lines).map(({ name }) => name)).toEqual(["Banner", "Installer's vest", "New board"]);
});
