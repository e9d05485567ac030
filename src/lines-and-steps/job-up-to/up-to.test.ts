import type { LineItem } from "@/records/lines";
import type { RouteStep } from "@/records/steps";
import { countSteps, heldWords, linesByPhase } from "./up-to";

const line = (name: string, phase: string, more: Partial<LineItem> = {}): LineItem => ({
  _id: name,
  kind: "item",
  name,
  phase,
  ...more,
});
const step = (_id: string, more: Partial<RouteStep> = {}): RouteStep => ({
  _id,
  processId: "cut",
  name: "Cut",
  position: 1,
  materials: [],
  ...more,
});

test("steps of lines and of parts count, once they are kept and while they are used", () => {
  const steps = {
    line: [step("1", { doneAt: 1 }), step("2", { archived: true })],
    part: [step("3"), step("pending:4")],
  };
  expect(countSteps(steps)).toEqual({ done: 1, total: 2 });
  expect(countSteps()).toEqual({ done: 0, total: 0 });
});

test("lines stand under their phases, and those held up are told", () => {
  const hold = { reason: "waiting_customer", note: "the colour" };
  const lines = [
    line("Fascia", "printing", { attributes: { item_code: "01", hold } }),
    line("Lightbox", "cancelled", { stage: "cancelled", attributes: { hold } }),
    line("Film", "artwork"),
    line("Banner", "printing"),
  ];
  expect(linesByPhase(lines).map(({ phase, lines }) => [phase.label, lines.length])).toEqual([
    ["Waiting on artwork", 1],
    ["Printing", 2],
    ["Cancelled", 1],
  ]);
  expect(heldWords(lines)).toEqual(["01 Fascia: waiting on the customer"]);
});
