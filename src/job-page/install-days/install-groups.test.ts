import type { InstallDay, InstallLine } from "@/records/install-days";
import type { InstallDaysReply } from "@/server-calls/line-installs";
import { groupWords, installGroups, lineWords, sectionTitle } from "./install-groups";
import { dayParams, lineParams } from "./sheet-params";

const now = new Date(2025, 0, 1).getTime();
const monday: InstallDay = { id: "mon", n: 1, kind: "install", name: "Install day 1", day: "2025-03-03", count: 0 };
const tuesday: InstallDay = { id: "tue", n: 2, name: "Crane day", day: "2025-03-04", from: "09:00", count: 0 };
const bumpOut: InstallDay = { id: "out", n: 1, kind: "bump_out", name: "Bump out", day: "2025-03-03", count: 0 };
const line = (itemId: string, more: Partial<InstallLine> = {}): InstallLine => ({ itemId, name: itemId, ...more });

describe("which day a line is on", () => {
  const days = [monday, tuesday];
  const place = (more: Partial<InstallLine>, jobDay?: "2025-03-04") =>
    installGroups({ days, lines: [line("a", more)], jobDay }).map(({ day, lines }) => `${day?.id}:${lines.length}`);

  test.each<[string, string[]]>([
    ["the one that it names", place({ dayId: "tue", slot: { day: "2025-03-03" } })],
    ["the first with its own day", place({ slot: { day: "2025-03-04" } })],
    ["the job's install date", place({}, "2025-03-04")],
  ])("%s", (_what, groups) => expect(groups).toEqual(["mon:0", "tue:1"]));

  test("none yet, which stands first", () => {
    expect(place({})).toEqual(["undefined:1", "mon:0", "tue:0"]);
    expect(place({ slot: { day: "2025-03-09" } }, "2025-03-04")).toEqual(["undefined:1", "mon:0", "tue:0"]);
  });
});

test("the lines of a day go by their own start, those without one first", () => {
  const at = (itemId: string, from?: "09:00" | "07:30") =>
    line(itemId, { dayId: "mon", slot: { day: "2025-03-03", from } });
  const [group] = installGroups({
    days: [monday],
    lines: [at("c", "09:00"), at("b", "07:30"), at("a"), at("d", "09:00")],
  });
  expect(group?.lines.map(({ itemId }) => itemId)).toEqual(["a", "b", "c", "d"]);
});

test.each<[string, InstallDay[], string, string]>([
  ["Install day", [monday], "Monday 3 March", "No set hours · 0 lines"],
  ["Bump out", [bumpOut], "Bump out · Monday 3 March", "No set hours · 0 lines"],
  ["Install days · 2", [tuesday, monday], "Crane day · Tuesday 4 March", "from 9 am · 0 lines"],
  [
    "Install day",
    [{ ...tuesday, tbc: true, people: [{ name: "Dan" }, { name: "Mei" }], note: "Dock 2" }],
    "Tuesday 4 March",
    "TBC · 0 lines\nDan, Mei\nDock 2",
  ],
  ["Install day", [{ ...monday, day: "2025-3-3" as InstallDay["day"] }], "2025-3-3", "No set hours · 0 lines"],
])("%s: %j", (section, days, title, subtitle) => {
  const [group] = installGroups({ days, lines: [] });
  expect(sectionTitle(days)).toBe(section);
  expect(group && groupWords(group, days.length, now)).toEqual({ title, subtitle });
});

test("a line names its step when it has several, and its hours when they are its own", () => {
  const sign = line("sign", {
    code: "04",
    step: "Electrician",
    slot: { day: "2025-03-03", from: "09:00", to: "11:30" },
  });
  const alone = line("film", { step: "Installation" });
  const all = [sign, { ...sign, step: "Installation" }, alone];
  const day = { day: monday, lines: all };
  expect(lineWords(sign, day, all)).toEqual({ title: "04  sign (Electrician)", subtitle: "9–11:30 am" });
  expect(lineWords(alone, day, all)).toEqual({ title: "film", subtitle: "The day's hours" });
  expect(lineWords(alone, { lines: all }, all).subtitle).toBe("No day yet");
});

describe("what the sheets open with", () => {
  test.each<[InstallDay, InstallDay[], object]>([
    [monday, [monday], { only: "1", title: "Install day", from: "" }],
    [monday, [{ ...bumpOut, n: 3 }, monday, tuesday], { only: "", title: "Install day 1" }],
    [tuesday, [tuesday], { kind: "install", from: "09:00", to: "", note: "" }],
  ])("%j of %j", (day, days, params) => expect(dayParams("job", day, days)).toMatchObject(params));

  test("a line takes its own day, else its group's, else the job's", () => {
    const reply: InstallDaysReply = { lines: [], jobDay: "2025-03-09" };
    const own = line("a", { stepId: "s", slot: { day: "2025-03-04", from: "09:00" } });
    expect(lineParams("job", own, monday, reply)).toMatchObject({
      day: "2025-03-04",
      dayId: "mon",
      from: "09:00",
      own: "1",
    });
    expect(lineParams("job", line("a"), monday, reply)).toMatchObject({
      day: "2025-03-03",
      own: "",
      adds: "",
      stepId: "",
    });
    expect(lineParams("job", line("a", { addsStep: true }), undefined, reply)).toMatchObject({
      day: "2025-03-09",
      dayId: "",
      adds: "Installation",
    });
  });
});
