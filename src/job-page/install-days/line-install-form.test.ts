import { formOf, isPlaced, placement } from "./line-install-form";
import type { LineInstallParams } from "./open-line-install";

const opened: LineInstallParams = {
  jobId: "job",
  itemId: "line",
  stepId: "step",
  name: "Fascia",
  day: "2025-03-03",
  dayId: "mon",
  from: "",
  to: "",
  own: "",
  adds: "",
};
const today = "2025-01-01";
const lines = [{ itemId: "line", stepId: "step" }];

test.each<[string, Partial<LineInstallParams>, object, object]>([
  ["its day", {}, {}, { lines, day: "2025-03-03", dayId: "mon" }],
  ["another day", {}, { day: "2025-03-04" }, { lines, day: "2025-03-04" }],
  [
    "its own hours",
    { from: "09:00" },
    { from: { on: true, time: "09:00" }, to: { on: true, time: "12:00" } },
    { lines, day: "2025-03-03", dayId: "mon", from: "09:00", to: "12:00" },
  ],
  ["today, when its day is malformed", { day: "2025-3-3", dayId: "" }, {}, { lines, day: today }],
  ["a first install step", { stepId: "" }, {}, { lines: [{ itemId: "line" }], day: "2025-03-03", dayId: "mon" }],
])("a line is put on %s", (_what, params, changes, sent) => {
  const line = { ...opened, ...params };
  expect(placement(line, { ...formOf(line, today), ...changes })).toEqual(sent);
});

test("the usual finish is noon, and back on the job's day nothing else is sent", () => {
  expect(formOf(opened, today).to).toEqual({ on: false, time: "12:00" });
  expect(placement({ ...opened, from: "09:00" })).toEqual({ lines, day: null });
});

test.each<[string, Partial<LineInstallParams>, boolean]>([
  ["on the job's day", {}, true],
  ["on a day of its own", { own: "1" }, true],
  ["on another day", { own: "1", day: "2025-03-04" }, false],
  ["at other hours", { own: "1", from: "09:00" }, false],
  ["without the step that puts it there", { stepId: "", adds: "Installation" }, false],
])("after a lost answer, a line %s: put there is %s", (_where, now, isThere) => {
  expect(isPlaced({ ...opened, ...now }, { lines, day: "2025-03-03" })).toBe(isThere);
});
