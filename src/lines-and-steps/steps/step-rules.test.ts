import type { LineMade } from "@/records/line-plans";
import type { Process } from "@/records/processes";
import type { RouteStep } from "@/records/steps";
import { inMadeOrder, piecesWords } from "./made-order";
import { nearbyLine } from "./same-steps";
import { stepMenuOptions } from "./step-actions";
import { stepWords } from "./step-words";
import type { StepsContext } from "./steps-context";
import { stepChoices } from "./use-add-step";
import { saysHowMade } from "./use-suggestion";

const step = (processId: string, more: Partial<RouteStep> = {}): RouteStep => ({
  _id: `step-${processId}`,
  processId,
  name: processId,
  position: 1,
  materials: [],
  ...more,
});
const noon = new Date("2025-03-06T12:00").getTime();

test.each<[Partial<RouteStep>, boolean, string]>([
  [{ doneAt: noon, doneBy: "Mei" }, false, "Done by Mei · 12:00 pm"],
  [{ type: "print_file", state: "with_customer" }, true, "Waiting for approval"],
  [{ type: "print_file" }, false, "Customer's approval, later"],
  [{ type: "artwork" }, true, "Waiting on artwork"],
  [{ type: "artwork" }, false, "To do"],
  [
    {
      machine: "Latex",
      materials: [{ name: "ACM", material_type_id: "acm" }],
      sided: "double",
      makes: 9,
      note: "Hurry",
    },
    true,
    "Up next · Latex · ACM · 2 sides · each becomes 9 · Hurry",
  ],
])("a step with %j, up next: %s, reads “%s”", (more, isNow, words) => {
  expect(stepWords(step("Print", { machine: "Print", ...more }), { isNow }, noon)).toBe(words);
});

test("steps stand in the order in which the line is made, then the others", () => {
  const steps = [step("print"), step("cut"), step("pack")];
  const made: LineMade = { steps: [{ stepId: "step-pack" }, { stepId: "gone" }, { stepId: "step-print" }], pieces: [] };
  expect(inMadeOrder(steps, made).map(({ name }) => name)).toEqual(["pack", "print", "cut"]);
});

test("a piece is named beside others, and a material that all share is said once", () => {
  const pieces = [{ name: "Face", size: "900 × 600 mm", material: "ACM" }];
  expect(piecesWords({ steps: [], pieces })).toEqual(["900 × 600 mm · ACM"]);
  expect(piecesWords({ steps: [], pieces: [...pieces, { name: "LEDs", boughtIn: true }], eachIn: "ACM" })).toEqual([
    "Face · 900 × 600 mm",
    "LEDs · bought in",
    "Each in ACM",
  ]);
});

const office: StepsContext = {
  itemId: "line",
  steps: [],
  processes: [{ _id: "print", name: "Print", sides: true, position: 1 }],
  choose: async () => null,
  pickMaterial: async () => undefined,
  addStep: () => {},
};

test.each<[string, RouteStep, string]>([
  ["a step", step("print"), "tick change uses sides makes note up down before after remove"],
  ["a done step", step("cut", { doneAt: 1 }), "tick uses makes note up down before after remove"],
  ["the artwork", step("art", { type: "artwork" }), "tick note up down before after remove"],
  ["a proof", step("pf", { type: "print_file" }), "note up down before after remove"],
  ["an approval", step("yes", { type: "approval" }), "tick change uses makes note up down before after remove"],
])("the menu of %s", (_what, mine, keys) => {
  const context = { ...office, steps: [step("first"), mine, step("last")] };
  expect(
    stepMenuOptions(mine, context)
      .map(({ key }) => key)
      .join(" "),
  ).toBe(keys);
});

const process = (_id: string, type = "production", more: Partial<Process> = {}): Process => ({
  _id,
  name: _id,
  type,
  position: 1,
  description: "Usual",
  ...more,
});
const processes = [
  process("art", "artwork"),
  process("art 2", "artwork"),
  process("proof", "print_file"),
  process("print"),
  process("old", "production", { archived: true }),
];
const PUT_BACK = "Put back in front of the print";

test.each<[string, RouteStep[], Record<string, string>]>([
  ["without a print", [step("cut")], { print: "Usual" }],
  [
    "with a print alone",
    [step("print", { artwork: true })],
    { art: PUT_BACK, proof: PUT_BACK, print: "Already on this line" },
  ],
  [
    "that has its artwork",
    [step("art", { type: "artwork" }), step("cut", { artwork: true })],
    { proof: PUT_BACK, print: "Usual" },
  ],
])("a line %s can get", (_what, steps, offered) => {
  expect(Object.fromEntries(stepChoices(processes, steps).map(({ key, subtitle }) => [key, subtitle]))).toEqual(
    offered,
  );
});

test("the nearest line with steps stands above, else below", () => {
  const lines = ["a", "b", "c", "d"].map((_id) => ({ _id }));
  const steps = { a: [step("cut")], b: [step("cut", { archived: true })], d: [step("cut")] };
  expect(nearbyLine(lines, "c", steps)?._id).toBe("a");
  expect(nearbyLine(lines, "a", steps)?._id).toBe("d");
  expect(nearbyLine(lines, "part", steps)).toBeUndefined();
});

test.each([
  ["Fascia", { material: "ACM" }, true],
  ["Sign 900 x 600", {}, true],
  ["Sign", { specification: " " }, false],
  ["Delivery to 12 Main Street", { material: "ACM" }, false],
  ["Scissor lift 8 m", { item_type: "hire" }, false],
])("whether “%s” with %j says how it is made: %s", (name, attributes, says) => {
  expect(saysHowMade({ name, attributes })).toBe(says);
});
