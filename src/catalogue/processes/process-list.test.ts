import type { Process } from "@/records/processes";
import { findProcesses } from "./process-list";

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
