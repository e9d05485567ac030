/*
 * Checks the words of a step's menu and of the link to its file, with a table for each. A row lays
 * a few fields over a plain open step called "Cut" and tells what should come out, so the tables
 * show which fields change the wording.
 */
import type { RouteStep } from "@/records/steps";
import { fileLink } from "./next-step-words";
import { stepMenu } from "./step-menu";

/**
 * Stands once as the step's name and once as its machine; both ways the title must drop the prefix
 * and name the machine a single time.
 */
const latex = "Printer: HP Latex";
const step = (more: Partial<RouteStep>): RouteStep => ({
  _id: "step",
  processId: "process",
  name: "Cut",
  position: 1,
  materials: [],
  ...more,
});
/**
 * With one piece there is nothing to count, so only rows that set a quantity of 4 expect that
 * option.
 */
const floor = { isNext: true, quantity: 1 };

test.each<[Partial<RouteStep>, Partial<typeof floor>, string, string]>([
  [{}, {}, "Cut: Up next", "Mark it done, Open the line"],
  [{}, { isNext: false, quantity: 4 }, "Cut: Still to come", "Mark it done, Count the pieces done, Open the line"],
  [
    { qtyDone: 3, machine: "Zünd" },
    { quantity: 4 },
    "Cut on Zünd: 3 of 4 done",
    "Mark it done, Count the pieces done, Open the line",
  ],
  [{ doneAt: 1, qtyDone: 3 }, { quantity: 4 }, "Cut: Done", "Not done yet, Open the line"],
  [{ name: latex, machine: "HP Latex" }, {}, "Print on HP Latex: Up next", "Mark it done, Open the line"],
  [{ name: "Print", machine: latex }, {}, "Print on HP Latex: Up next", "Mark it done, Open the line"],
  [{ type: "artwork" }, {}, "Cut: Waiting on artwork", "Mark it done, Add or see the artwork"],
  [
    { type: "print_file", state: "with_customer" },
    {},
    "Cut: Waiting for approval",
    "Mark it done, See the print file and proof",
  ],
])("the menu of a step with %j", (more, standing, title, labels) => {
  // The labels are joined into one string, so a wrong order fails just as a wrong word does.
  const menu = stepMenu(step(more), { ...floor, ...standing });
  expect([menu.title, menu.options.map(({ label }) => label).join(", ")]).toEqual([title, labels]);
});

test.each<[Partial<RouteStep>, string | undefined]>([
  [{ type: "artwork" }, "Add the artwork"],
  [{ type: "print_file" }, "Add the print file"],
  [{ type: "print_file", state: "with_customer" }, "See the proof"],
  [{ type: "print_file", state: "changes" }, "See what they asked for"],
  [{ type: "approval" }, undefined],
  [{ type: "production" }, undefined],
])("a step with %j is finished by a file: %s", (more, label) => {
  expect(fileLink(step(more))?.label).toBe(label);
});
