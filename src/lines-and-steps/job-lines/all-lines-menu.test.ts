import type { LineItem } from "@/records/lines";
import { allLinesOptions } from "./all-lines-menu";

/** A line for each ID; some have none. */
const lines = (...codes: string[]): LineItem[] =>
  codes.map((item_code, index) => ({ _id: `${index}`, kind: "item", name: "Delivery", attributes: { item_code } }));
const office = { prices: false, hasProducts: true, sortById: false };

test.each([
  [lines("1", "2", "", " ", ""), "Give 3 lines without an ID one, Number every line again"],
  [lines("", ""), "Number the lines"],
  [lines("1"), ""],
  [lines("1", "2"), "Number every line again"],
  [[], ""],
])("%# what can be numbered is offered", (all, labels) => {
  const numbering = allLinesOptions({ ...office, lines: all }).filter(({ key }) => /number/.test(key));
  expect(numbering.map(({ label }) => label).join(", ")).toBe(labels);
});

test("filling in is offered while lines could come from products, or prices wait for a look", () => {
  const fills = (line: Partial<LineItem>, prices = false) =>
    allLinesOptions({ ...office, prices, lines: [{ ...(lines("1")[0] as LineItem), ...line }] }).some(
      ({ key }) => key === "fill",
    );
  const ai_price = { state: "done", total: 90 };
  expect([fills({}), fills({ name: "Banner" }), fills({ attributes: { ai_price } }, true)]).toEqual([
    false,
    true,
    true,
  ]);
});
