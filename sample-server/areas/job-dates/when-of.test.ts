/*
 * Pins the words that whenOf gives: tbc drops the time and the "about", even where approx is set.
 */
import { whenOf } from "./when-of";

test.each([
  ["Thu 6 Mar, 7:00 am", { from: "07:00" }],
  ["about Thu 6 Mar, 7:00 am", { from: "07:00", approx: true }],
  ["Thu 6 Mar, TBC", { from: "07:00", approx: true, tbc: true }],
] as const)("a crew reads %s", (words, date) =>
  expect(whenOf({ _id: "date", jobId: "job", kind: "install", day: "2031-03-06", ...date })).toBe(words),
);
