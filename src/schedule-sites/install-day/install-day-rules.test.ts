import type { InstallDay } from "@/records/install-days";
import { formOf, toSend } from "./install-day-form";
import { moveOthersQuestion, sheetTitle, takeOffQuestion } from "./install-day-words";

const today = "2025-01-01";

test("a new day starts on today as an install without hours", () => {
  const form = formOf({ day: "2025-3-3" }, today);
  expect(toSend(form)).toEqual({ kind: "install", day: today });
  expect([form.from.time, form.to.time]).toEqual(["07:00", "15:00"]);
  expect(toSend({ ...form, note: " Dock 2 " })).toHaveProperty("note", "Dock 2");
});

test.each<[string | undefined, string | undefined, object]>([
  [undefined, "Dock 2", {}],
  ["Dock 2 ", "Dock 2", {}],
  ["", undefined, {}],
  [" ", "Dock 2", { note: null }],
  ["Dock 3", "Dock 2", { note: "Dock 3" }],
])("typing %j over the note %j sends %j", (note, kept, sent) => {
  const form = formOf({ kind: "bump_out", day: "2025-03-03", from: "09:00" }, today);
  const day = { kind: "bump_out", day: "2025-03-03", from: "09:00" };
  expect(toSend({ ...form, note }, kept)).toEqual({ ...day, ...sent });
});

test.each([
  [{ title: "Crane day", n: "2" }, "install", "Crane day"],
  [{ n: "2" }, "install", "Install day 2"],
  [{ n: "1", only: "1" }, "install", "Install day"],
  [{}, "install", "New install day"],
  [{}, "bump_out", "New bump out"],
] as const)("%j as %s is titled %s", (params, kind, title) =>
  expect(sheetTitle({ jobId: "job", ...params }, kind)).toBe(title),
);

describe("moving a day of a job that has others", () => {
  const only = "Choose Cancel to move only this one.";
  test.each([
    [
      "2025-03-03",
      "2025-03-05",
      ["A"],
      "Move A as well?",
      `It moves 2 days later too, keeping its hours. ${only}`,
      "Move both",
    ],
    // Over the end of daylight saving.
    [
      "2025-04-07",
      "2025-04-06",
      ["A", "B"],
      "Move A and B as well?",
      `They move 1 day earlier too, keeping their hours. ${only}`,
      "Move them all",
    ],
    [
      "2025-03-03",
      "2025-03-04",
      ["A", "B", "C"],
      "Move A, B, C as well?",
      `They move 1 day later too, keeping their hours. ${only}`,
      "Move them all",
    ],
  ] as const)("from %s to %s with %j", (from, to, others, ...question) =>
    expect(moveOthersQuestion(from, to, [...others])).toEqual(question),
  );

  test.each([
    ["2025-03-03", "2025-03-03", ["A"]],
    ["2025-03-03", "2025-03-04", []],
    ["2025-3-3", "2025-03-04", ["A"]],
    [undefined, "2025-03-04", ["A"]],
  ] as const)("from %s to %s with %j asks nothing", (from, to, others) =>
    expect(moveOthersQuestion(from, to, [...others])).toBeUndefined(),
  );
});

describe("taking off a day", () => {
  const day = (id: string, more: Partial<InstallDay> = {}): InstallDay => ({
    id,
    n: 1,
    day: "2025-03-03",
    count: 0,
    ...more,
  });
  const full = day("full", { count: 3 });
  const bumpOut = day("out", { kind: "bump_out", count: 1 });
  const crane = day("crane", { day: "2025-03-04", from: "09:00" });
  test.each<[string, InstallDay[], string]>([
    ["full", [bumpOut, full, crane], "The 3 lines on it go back to the install date (Tue 4 Mar, from 9 am)."],
    ["full", [full, bumpOut], "The 3 lines on it go back to the install date (Mon 3 Mar)."],
    ["out", [bumpOut], "The 1 line on it go back to no day."],
    ["crane", [full, crane], "Nothing is on it yet."],
  ])("%s of %j", (id, days, message) =>
    expect(takeOffQuestion("Install day 2", id, days, new Date(2025, 0, 1).getTime())).toEqual([
      "Take install day 2 off the job?",
      message,
      "Take it off",
    ]),
  );
});
