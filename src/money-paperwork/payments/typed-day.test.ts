import { paidAt, readDay } from "./typed-day";

const noon = (year: number, month: number, day: number) => new Date(year, month - 1, day, 12).getTime();

test.each([
  ["14/10/2026", noon(2026, 10, 14)],
  [" 14 . 10 - 26 ", noon(2026, 10, 14)],
  ["4 3 2026", noon(2026, 3, 4)],
  ["29/2/2028", noon(2028, 2, 29)],
  ["29/2/2026", undefined],
  ["31/04/2026", undefined],
  ["1/13/2026", undefined],
  ["0/1/2026", undefined],
  ["2026/10/14", undefined],
  ["14/10/202", undefined],
  ["14/10/0099", undefined],
  ["1410 2026", undefined],
])("%s is read as a day", (text, at) => expect(readDay(text)).toBe(at));

test("money comes in at noon of its day, and never on a later one than today", () => {
  const now = new Date(2026, 2, 1, 0, 30).getTime();
  expect(paidAt("today", "", now)).toBe(now);
  expect(paidAt("yesterday", "", now)).toBe(noon(2026, 2, 28));
  expect(paidAt("other", "1/3/2026", now)).toBe(noon(2026, 3, 1));
  expect(() => paidAt("other", "2/3/2026", now)).toThrow("That day hasn't come yet.");
  expect(() => paidAt("other", "1/1/99", now)).toThrow("That day hasn't come yet.");
  expect(() => paidAt("other", "soon", now)).toThrow("doesn't read as a date");
});
