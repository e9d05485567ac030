import type { LineItem } from "@/records/lines";
import { placesAfterMove } from "./places-after-move";

const section = (orders: (number | undefined)[]): LineItem[] =>
  orders.map((line_order, index) => ({
    _id: "abcd".charAt(index),
    kind: "item",
    name: "Line",
    attributes: { line_order },
  }));

test.each<[string, (number | undefined)[], number, number, string]>([
  ["neighbours swap", [5, 7], 0, 1, "a7 b5"],
  ["the last goes to the top", [1, 2, 3, 4], 3, 0, "d1 a2 b3 c4"],
  ["lines without a place get one", [undefined, undefined, undefined], 0, 1, "b1 a2 c3"],
  ["places below 0 are kept below", [-2, 0, 5], 2, 0, "c-1 a0 b1"],
  ["two at the same place are told apart", [1, 1], 0, 1, "a2"],
  ["past the end nothing moves", [1, 2], 0, 2, ""],
  ["nothing moves to where it is", [1, 2], 1, 1, ""],
])("%s", (_what, orders, from, to, places) => {
  const lines = section(orders);
  const moved = placesAfterMove(lines, lines[from]?._id ?? "", to);
  expect(moved.map(({ id, order }) => id + order).join(" ")).toBe(places);
});
