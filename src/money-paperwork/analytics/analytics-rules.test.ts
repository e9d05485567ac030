import type { Month } from "@/records/analytics";
import type { Day } from "@/records/time";
import { barHeights, labelStep } from "./bar-sizes";
import { changeOf, changeWords, pointsWords, quickerWords } from "./changes";
import { yearsOf } from "./years";

test("a figure is set beside an earlier one", () => {
  const cases: [number, number | undefined, string | undefined, boolean | null | undefined][] = [
    [4, 3, "+33%", true],
    [3, 4, "−25%", false],
    [5, 5, "no change", null],
    // The words are rounded, the arrow isn't.
    [100.2, 100, "no change", true],
    [4, 0, undefined, undefined],
    [4, undefined, undefined, undefined],
  ];
  for (const [now, before, words, up] of cases) {
    expect(changeWords(now, before)).toBe(words);
    expect(changeOf(now, before, changeWords(now, before))?.up).toBe(up);
  }
  expect(pointsWords(60, 72)).toBe("−12 pts");
  expect(changeOf(9, 10, quickerWords(9, 10), true)).toEqual({ words: "1 day quicker", up: false, better: true });
});

test("years are added up from their months", () => {
  const month = (month: string, invoiced: number, jobs = 0) => ({ month: month as Month, invoiced, moneyIn: 0, jobs });
  const months = [
    month("2022-11", 0),
    month("2023-08", 500, 2),
    month("2025-03", 100, 1),
    month("2025-07", 40),
    month("2026-07", 60),
  ];
  const calendar = yearsOf(months, "calendar", "2026-07-09" as Day);
  expect(
    calendar.map(({ label, invoiced, partial, sameMonthsBefore }) => [label, invoiced, partial, sameMonthsBefore]),
  ).toEqual([
    ["2026", 60, true, 140],
    ["2025", 140, false, 0],
    ["2023", 500, false, 0],
  ]);
  expect(calendar[0]).toMatchObject({ from: "2026-01-01", to: "2026-07-09" });

  const [begun, last] = yearsOf(months, "financial", "2026-07-09" as Day);
  expect(begun).toMatchObject({ label: "2026–27", partial: true, sameMonthsBefore: 40, from: "2026-07-01" });
  expect(last).toMatchObject({ label: "2025–26", partial: false, to: "2026-06-30" });
});

test("bars keep their measure, and labels their room", () => {
  const bars = (value: number) => [{ key: "a", label: "Jan", title: "January", value }];
  expect(barHeights(bars(0)).bar(0)).toBe(0);
  expect(barHeights(bars(0.001)).bar(0.001)).toBe(2);
  const months = Array.from({ length: 24 }, () => ({ label: "Jan" }));
  expect([labelStep(months, 240), labelStep(months, 0)]).toEqual([3, 1]);
});
