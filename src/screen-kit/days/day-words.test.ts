import { clockWords, datesWords, dayText, dayTitle, dayWords, isEntry, timeWords } from "./day-words";

const now = new Date(2025, 2, 6, 12).getTime();

it.each([
  ["2025-03-06", "Thu 6 Mar", "Thursday 6 March", "6 Mar 2025"],
  ["2024-12-31", "Tue 31 Dec 2024", "Tuesday 31 December 2024", "31 Dec 2024"],
  ["2025-13-01", "2025-13-01", "2025-13-01", "2025-13-01"],
  ["0000-00-00", "0000-00-00", "0000-00-00", "0000-00-00"],
  ["to be agreed", "to be agreed", "to be agreed", "to be agreed"],
])("words the day %s", (day, short, long, text) => {
  expect([dayWords(day, false, now), dayWords(day, true, now), dayText(day)]).toEqual([short, long, text]);
});

it("has no words for no day", () => expect([dayText(""), dayText(undefined)]).toEqual([undefined, undefined]));

it.each([
  ["07:00", "7 am"],
  ["07:30", "7:30 am"],
  ["12:00", "12 pm"],
  ["00:05", "12:05 am"],
  ["late", "late"],
])("words the clock time %s", (time, words) => expect(clockWords(time)).toBe(words));

it.each([
  ["09:00", "11:30", "9–11:30 am"],
  ["12:00", "13:30", "12–1:30 pm"],
  ["11:30", "12:00", "11:30 am – 12 pm"],
  ["07:00", undefined, "from 7 am"],
  [undefined, "12:00", undefined],
])("words the hours %s to %s", (from, to, words) => expect(timeWords({ from, to })).toBe(words));

it("lists the real days of a dates attribute, first to last", () => {
  const days = [
    { day: "2025-03-08", from: "13:00" },
    { day: "2025-02-30" },
    null,
    "2025-03-01",
    { day: "2025-3-1" },
    { day: "2025-03-08" },
    { day: "2025-03-07", from: "07:00", to: "15:00" },
  ];
  expect(datesWords(days, now)).toBe("Fri 7 Mar 7 am – 3 pm · Sat 8 Mar · Sat 8 Mar from 1 pm");
  expect([[], [{}], "2025-03-07", undefined].map((value) => datesWords(value))).toEqual(Array(4).fill(undefined));
  expect(isEntry({ day: "2025-13-01" })).toBe(false);
});

it.each([
  [{ n: 1, name: "Front" }, 1, "Install day"],
  [{ n: 2 }, 2, "Install day 2"],
  [{ n: 2, name: "Front" }, 2, "Front"],
  [{ n: 1, kind: "bump_out", name: "Bump out" }, 1, "Bump out"],
])("titles the day %j of %d", (day, count, title) => expect(dayTitle(day, count)).toBe(title));
