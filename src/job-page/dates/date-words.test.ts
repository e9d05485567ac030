/*
 * Checks the words for a job's dates: their titles, subtitles, the line of what can be added, and
 * how a type and its look are found for a date. The cases build on one plain install date and one
 * type of the business's own, and override just the fields in question.
 */
import type { JobDate, JobDateType } from "@/records/job-dates";
import { lookOf } from "@/screen-kit/jobs/date-looks";
import { typeFor, typesOf } from "@/screen-kit/jobs/date-types";
import { dateSubtitle, dateTitle, offeredWords } from "./date-words";

/**
 * Fixed, because the title depends on it: a day in 2025 goes without its year, one in 2026 shows
 * it.
 */
const now = new Date("2025-03-01T12:00").getTime();
const install: JobDate = { id: "d1", kind: "install", name: "Install", day: "2025-03-06" };

// TBC wins over the rest: the fourth case has approx and from set, yet shows neither "about" nor a
// time. A day that isn't in the usual form comes out as it went in.
test.each<[title: string, date: Partial<JobDate>]>([
  ["Install · Thu 6 Mar", {}],
  ["Install · Thu 6 Mar, 7 am – 3 pm", { from: "07:00", to: "15:00" }],
  ["Install · about Thu 6 Mar, from 7 am", { approx: true, from: "07:00" }],
  ["Install · Thu 6 Mar, TBC", { approx: true, tbc: true, from: "07:00" }],
  ["Install · Fri 6 Mar 2026", { day: "2026-03-06" }],
  ["Install · 2025-3-6", { day: "2025-3-6" as JobDate["day"] }],
])("%s", (title, date) => {
  expect(dateTitle({ ...install, ...date }, now)).toBe(title);
});

// The second person has no name and becomes "Someone". With nothing to say, the result is
// undefined, not an empty string.
test("what else there is to know about a date stands in one order", () => {
  const people = [{ name: "Dan Kowalski" }, { userId: "u2" }];
  const nudge = { message: "6 March is a Sunday.", suggest: "2025-03-07" } as const;
  expect(dateSubtitle({ ...install, alsoDue: true, people, note: "Dock 2", nudge })).toBe(
    "Also the due date · Dan, Someone · Dock 2 · 6 March is a Sunday.",
  );
  expect(dateSubtitle({ ...install, people: [], note: "" })).toBeUndefined();
});

// "constructor" is a name that every plain object inherits, so a careless lookup of the colour
// would find something there.
describe("types", () => {
  const crane: JobDateType = {
    key: "crane",
    kind: "install",
    label: "Crane day",
    hint: "",
    icon: "rocket",
    colour: "constructor",
    offered: true,
    builtIn: false,
  };

  // An empty list counts as no answer. Seven types stand in, but offeredWords stops at six.
  test("the built-in ones stand in until the server names its own", () => {
    for (const reply of [undefined, null, {}, { types: [] }]) expect(typesOf(reply)).toHaveLength(7);
    expect(typesOf({ types: [crane] })).toEqual([crane]);
    expect(offeredWords(typesOf())).toBe("Install, bump out, pickup, delivery, event, ready by");
  });

  test("one without words takes those of its kind", () => {
    expect(offeredWords(typesOf({ types: [crane, { ...crane, label: undefined }] }))).toBe("Crane day, install");
  });

  // The key may come as typeKey or type. An unknown key falls back on the kind, and an unknown
  // kind finds nothing.
  test.each([
    [{ kind: "install", typeKey: "crane" }, "Crane day"],
    [{ kind: "install", type: "crane" }, "Crane day"],
    [{ kind: "pickup", typeKey: "gone" }, "Pickup"],
    [{ kind: "moon_landing" }, undefined],
  ])("%j is a %s", (date, label) => {
    expect(typeFor(date, [crane])?.label).toBe(label);
  });

  test("one with a look that the app doesn't know gets a calendar", () => {
    expect(lookOf(crane)).toEqual({ icon: "calendar-outline", color: "#0284c7" });
  });
});
