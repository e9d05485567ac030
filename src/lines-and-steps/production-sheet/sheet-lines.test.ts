/*
 * Checks which lines and parts get a row from `sheetLines`, and which lines it names as having no
 * steps.
 */
import type { Entity } from "@/records/entities";
import type { LineItem } from "@/records/lines";
import type { RouteStep } from "@/records/steps";
import { sheetLines } from "./sheet-lines";

const line = (_id: string, more: Partial<Entity> = {}): LineItem => ({ _id, name: _id, ...more, kind: "item" });
const cut: RouteStep = { _id: "cut", processId: "cut", name: "Cut", position: 1, materials: [] };

test("lines and parts with steps have rows, and lines without any are named", () => {
  // "letters" has no steps itself but isn't named, since its part "face" has some; "back" has an
  // empty list and drops out. A cancelled line takes its parts with it, steps or not. An archived
  // step is enough for "old" to get a row.
  const lines = [line("letters"), line("fascia"), line("cancelled", { stage: "cancelled" }), line("old"), line("film")];
  const parts = { letters: [{ _id: "face", name: "face" }, line("back")], cancelled: [line("frame")] };
  const steps = {
    fascia: [cut],
    face: [cut],
    back: [],
    cancelled: [cut],
    frame: [cut],
    old: [{ ...cut, archived: true }],
  };
  const { made, withoutSteps } = sheetLines(lines, parts, steps);
  expect(made.map(({ line: { item, isPart } }) => item.name + (isPart ? " (part)" : ""))).toEqual([
    "fascia",
    "face (part)",
    "old",
  ]);
  expect(withoutSteps.map(({ name }) => name)).toEqual(["film"]);
});
