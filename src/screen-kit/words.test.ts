import {
  ago,
  atClock,
  day,
  dayHeading,
  daysAway,
  dayTime,
  fileSize,
  HOURS,
  howFar,
  money,
  moneyShort,
  runningTime,
  size,
  toDate,
  when,
  whenSaid,
} from "./words";

/** Thursday 6 March 2025, noon in Sydney. */
const now = new Date(2025, 2, 6, 12).getTime();
const at = (month: number, date: number, ...time: number[]) => new Date(2025, month - 1, date, ...time).getTime();

it.each([
  ["2025-03-06", "2025-03-06T00:00:00.000Z"],
  [" 2025-03 ", "2025-03-01T00:00:00.000Z"],
  ["2025", "2025-01-01T00:00:00.000Z"],
  ["2025-03-06T09:30", "2025-03-05T22:30:00.000Z"],
  ["2025-03-06T09:30:00+01:00", "2025-03-06T08:30:00.000Z"],
  [0, "1970-01-01T00:00:00.000Z"],
])("reads %p as %s", (value, iso) => expect(toDate(value)?.toISOString()).toBe(iso));

it.each([
  undefined,
  null,
  "",
  "  ",
  "12",
  "20250306",
  "1741219200000",
  "soon",
  "2025-02-30",
  "2025-13-01",
  Infinity,
  9e15,
  {},
])("says nothing for %p, which is no date", (value) => {
  expect([when, whenSaid, day, dayHeading, dayTime, ago].map((words) => words(value))).toEqual(Array(6).fill(""));
  expect(daysAway(value)).toBeUndefined();
});

it.each([
  [at(3, 6, 9, 5), "9:05 am"],
  [at(3, 6, 0, 5), "12:05 am"],
  [at(3, 5, 23, 59), "Yesterday"],
  [at(3, 2, 12), "Sun 2 Mar"],
  [at(3, 7, 8), "Fri 7 Mar"],
  [at(2, 28, 12), "28 Feb"],
  [at(2, 28, 12, 0, 1), "Fri 28 Feb"],
  [at(2, 26, 12), "26 Feb"],
  [new Date(2024, 2, 6).getTime(), "6 Mar 2024"],
])("says when %d was: %s", (value, words) => {
  expect(when(value, now)).toBe(words);
  expect(whenSaid(value, now)).toBe(words === "Yesterday" ? "yesterday" : words);
});

it.each([
  ["2025-03-06", "Thu 6 Mar"],
  [at(3, 6, 9), "Thu 6 Mar"],
  [at(3, 6, 9, 0, 30), "Thu 6 Mar, 9:00 am"],
  [at(3, 6, 14, 30), "Thu 6 Mar, 2:30 pm"],
  [at(3, 6, 0, 0, 20), "Thu 6 Mar"],
  [at(3, 6, 11), "Thu 6 Mar"],
  ["2024-03-03", "Sun 3 Mar 2024"],
])("gives the time of %p only when it has one", (value, words) => expect(dayTime(value, now)).toBe(words));

it("heads lists with today, yesterday and days", () => {
  const headings = [at(3, 6, 23), at(3, 5), at(3, 4), at(3, 7)].map((value) => dayHeading(value, now));
  expect(headings).toEqual(["Today", "Yesterday", "Tue 4 Mar", "Fri 7 Mar"]);
});

it.each([
  ["over midnight", at(3, 5, 23, 59), at(3, 6, 0, 1), -1],
  ["into the 25-hour day", at(4, 6), at(4, 5, 23), 1],
  ["over the 25-hour day", at(4, 7), at(4, 6), 1],
  ["over the 23-hour day", at(10, 6), at(10, 5), 1],
  ["back over the 23-hour day", at(10, 4, 23), at(10, 6), -2],
])("counts calendar days %s", (_, value, today, days) => expect(daysAway(value, today)).toBe(days));

it.each([
  [0, "Today", "Today"],
  [1, "Tomorrow", "Tomorrow"],
  [-1, "Yesterday", "1 day late"],
  [13, "In 13 days", "In 13 days"],
  [14, "In 2 weeks", "In 2 weeks"],
  [-20, "3 weeks ago", "3 weeks late"],
  [60, "In 2 months", "In 2 months"],
  [100, "In 3 months", "In 3 months"],
  [-335, "1 year ago", "1 year late"],
])("says how far %d days are", (days, words, lateWords) => {
  expect([howFar(days), howFar(days, true)]).toEqual([words, lateWords]);
});

it.each([
  [at(3, 6, 9), "3 hours ago"],
  [at(3, 6, 11, 59), "1 minute ago"],
  [at(3, 6, 15), "3 hours ago"],
  [at(3, 6, 12, 0, 40), "0 seconds ago"],
])("says how long ago %d was: %s", (value, words) => expect(ago(value, now)).toBe(words));

it.each([
  [1234.5, "$1,235", "$1,234.50"],
  // A half cent is rounded up as it is written, not as a computer keeps it.
  [3.295, "$3", "$3.30"],
  [-50, "-$50", "-$50.00"],
  [-2.5, "-$3", "-$2.50"],
  [0.1 + 0.2 - 0.3 - 1e-9, "$0", "$0.00"],
  ["12", "", ""],
  [Number.NaN, "", ""],
  [undefined, "", ""],
])("writes %p as money", (amount, whole, cents) => {
  expect([money(amount), money(amount, true)]).toEqual([whole, cents]);
});

it("shortens large amounts as the locale does", () => {
  const compact = new Intl.NumberFormat("en-AU", {
    style: "currency",
    currency: "AUD",
    notation: "compact",
    maximumFractionDigits: 0,
  });
  for (const amount of [10_000, 12_345, 12_500, 999_499, 999_500, 1_800_000, 999_600_000, 2.4e9, 7e12])
    expect(moneyShort(amount)).toBe(compact.format(amount));
  expect([9999, -50_000, undefined].map(moneyShort)).toEqual(["$9,999", "-$50,000", ""]);
});

it.each([
  [1200, 900, undefined, "1200 × 900 mm"],
  ["1200", 12.5, 40, "1200 × 12.5 × 40 mm"],
  [0, 900, undefined, "? × 900 mm"],
  [1200, "wide", 0, "1200 × ? mm"],
  ["", undefined, 40, ""],
])("sizes %p by %p by %p", (width, height, depth, words) => expect(size(width, height, depth)).toBe(words));

it("puts a clock time on a day", () => {
  expect(atClock(new Date(now), "07:30").getTime()).toBe(at(3, 6, 7, 30));
});

it("offers the hours of a day", () => {
  expect([0, 7, 12, 19].map((hour) => HOURS[hour])).toEqual([
    { key: "0", label: "midnight" },
    { key: "7", label: "7am" },
    { key: "12", label: "midday" },
    { key: "19", label: "7pm" },
  ]);
});

it.each([
  [0, "1 KB"],
  [1_048_576, "1 MB"],
  [1.5 * 1_073_741_824, "1.5 GB"],
])("%d bytes read %s", (bytes, words) => expect(fileSize(bytes)).toBe(words));

it("says how long something runs", () =>
  expect([75.9, 59.99, 600, 3605, -4].map(runningTime)).toEqual(["1:15", "0:59", "10:00", "60:05", "0:00"]));
