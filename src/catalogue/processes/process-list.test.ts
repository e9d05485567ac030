import type { Process } from "@/records/processes";
import { findProcesses, inThisOrder } from "./process-list";

const process = (_id: string, name: string, description?: string): Process => ({ _id, name, description, position: 1 });
const cut = process("cut", "Cut to size");
const laminate = process("laminate", "Laminate");
const board = process("board", "Board", "Glued under a Lamp");
const all = [cut, board, laminate];

test.each([
  ["", all],
  [" LAM ", [board, laminate]],
  ["weld", []],
])("a search for “%s” finds what holds it, in the order of the list", (typed, found) => {
  expect(findProcesses(all, typed)).toEqual(found);
});

test("a new order leaves alone what it doesn't name, and whoever is gone", () => {
  expect(inThisOrder(all, ["laminate", "gone", "cut"])).toEqual([laminate, board, cut]);
  expect(inThisOrder(all, ["cut", "laminate"])).toEqual(all);
});
