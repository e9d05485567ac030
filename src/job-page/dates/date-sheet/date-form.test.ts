import type { JobDateType } from "@/records/job-dates";
import { typesOf } from "@/screen-kit/jobs/date-types";
import type { JobDateParams } from "../open-date";
import { addition, change, type DateForm, dayKinds, formOf, offeredTypes, pickedType } from "./date-form";
import { linesThatMove, takeOffQuestion } from "./date-sheet-words";
import { peopleChoices } from "./people-choices";

const builtIn = typesOf();
const crane: JobDateType = {
  key: "crane",
  kind: "install",
  label: "Crane day",
  hint: "",
  icon: "truck",
  colour: "sky",
  offered: true,
  builtIn: false,
};
const types = [...builtIn, crane];
const everything = { ready: true, tbcReady: true, typesReady: true };

const opened: JobDateParams = {
  jobId: "j1",
  id: "d1",
  kind: "install",
  typeKey: "install",
  title: "Install",
  day: "2025-03-06",
  from: "07:00",
  to: "15:00",
  note: "",
  tbc: "",
  people: "",
  lines: "0",
};
const start = formOf(opened, "2025-01-01");
const withoutStart = { from: { ...start.from, on: false } };
const typeOf = (form: DateForm) => pickedType(form.typeKey, "install", types) as JobDateType;

test.each<[string | undefined, string]>([
  ["2025-03-06", "2025-03-06"],
  ["2025-3-6", "2025-01-01"],
  ["2025-02-30", "2025-01-01"],
  ["", "2025-01-01"],
  [undefined, "2025-01-01"],
])("a sheet opened on the day %j starts on %s", (day, starts) => {
  expect(formOf({ jobId: "j1", day }, "2025-01-01").day).toBe(starts);
});

test("a new date has no type, no times and usual hours to switch on", () => {
  expect(formOf({ jobId: "j1", people: ",u1,,u2" }, "2025-01-01")).toEqual({
    typeKey: undefined,
    day: "2025-01-01",
    note: "",
    tbc: false,
    people: ["u1", "u2"],
    from: { on: false, time: "07:00" },
    to: { on: false, time: "15:00" },
  });
});

test("whoever is on a date stands there, also when the server names nobody", () => {
  const nobody = { onIt: [{ userId: "u1", name: "Someone" }], suggested: [], others: [] };
  for (const answer of [undefined, null, { everyone: [{ userId: "u1" }], suggested: [] }])
    expect(peopleChoices(answer, ["u1"])).toEqual(nobody);
});

test("what the server can't do yet isn't offered", () => {
  const keys = (support: object) => offeredTypes(types, support).map(({ key }) => key);
  expect(keys({})).toEqual(["install", "bump_out", "delivery", "event", "ready_by", "artwork_due"]);
  expect(keys(everything)).toEqual(types.map(({ key }) => key));
});

test.each<[string, JobDateParams, object, string[]]>([
  ["an install day", opened, everything, ["install", "bump_out", "crane"]],
  ["a new date", { ...opened, id: undefined }, everything, []],
  ["a delivery", { ...opened, kind: "delivery" }, everything, []],
  ["an install day on an older server", opened, {}, []],
])("%s can turn into what stands on site", (_what, params, support, keys) => {
  expect(dayKinds(params, "install", types, support).map(({ key }) => key)).toEqual(keys);
});

describe("what is sent", () => {
  test("an addition names only what was filled in", () => {
    const bare = { ...start, ...withoutStart, note: "  " };
    expect(addition(bare, typeOf(bare), everything)).toEqual({ kind: "install", day: "2025-03-06" });

    const full = { ...start, typeKey: "crane", note: " Dock 2 ", tbc: true, people: ["u1"] };
    const sent = { kind: "install", type: "crane", day: "2025-03-06", from: "07:00", to: "15:00" };
    expect(addition(full, crane, everything)).toEqual({ ...sent, note: "Dock 2", tbc: true, userIds: ["u1"] });
    expect(addition(full, crane, {})).toEqual(sent);
  });

  test.each<[string, Partial<DateForm>, object]>([
    ["nothing changed", {}, {}],
    ["the start off", withoutStart, { from: null, to: null }],
    ["hidden times still count", { tbc: true }, { tbc: true }],
    ["another built-in type", { typeKey: "bump_out" }, { kind: "bump_out", type: null }],
    ["a type of the business's own", { typeKey: "crane" }, { type: "crane" }],
    ["a note", { note: " Dock 2 " }, { note: "Dock 2" }],
  ])("a change with %s", (_what, changes, sent) => {
    const form = { ...start, ...changes };
    const plain = { kind: "install", day: "2025-03-06", from: "07:00", to: "15:00", note: null };
    expect(change(form, start, typeOf(form), everything)).toEqual({ ...plain, ...sent });
  });

  test("a date keeps its own type while the types can't be read", () => {
    const form = formOf({ ...opened, typeKey: "crane" }, "2025-01-01");
    const standIn = pickedType(form.typeKey, "install", builtIn) as JobDateType;
    expect(standIn.key).toBe("install");
    expect(change(form, form, standIn, {})).not.toHaveProperty("type");
  });
});

test.each<[string | undefined, string, string, Partial<JobDateParams>]>([
  ["The 3 lines on it move to Fri 7 Mar too.", "2025-03-07", "install", { lines: "3" }],
  ["The 1 line on it move to Fri 7 Mar too.", "2025-03-07", "bump_out", { lines: "1" }],
  [undefined, "2025-03-06", "install", { lines: "3" }],
  [undefined, "2025-03-07", "delivery", { lines: "3" }],
  [undefined, "2025-03-07", "install", { lines: "3", day: "soon" }],
])("%s", (words, day, kind, params) => {
  const form = { ...start, day: day as DateForm["day"] };
  expect(linesThatMove({ ...opened, ...params }, form, kind as JobDateType["kind"])).toBe(words);
});

test.each<[JobDateType["kind"], Partial<JobDateParams>, string, string]>([
  ["pickup", { title: "Pickup" }, "Take pickup off the job?", "You can add it again later."],
  ["install", { title: "" }, "Take this date off the job?", "Nothing is on it yet."],
  ["install", { lines: "2" }, "Take install off the job?", "The 2 lines on it go back on the job's install date."],
])("taking off a date of kind %s with %j", (kind, params, title, message) => {
  expect(takeOffQuestion({ ...opened, ...params }, kind)).toEqual([title, message]);
});
