/*
 * Pins how due dates, material use, page lists and job names are worded. Each case hands in its
 * own moments and small records, so no result hangs on the day on which the tests run.
 */
import type { MaterialUse } from "@/records/floor";
import { dueWords, jobWords, madeWithWords, pagesWords, usedWords } from "./floor-words";

/**
 * Without a zone in the string this is local time, which the calendar days below rely on.
 */
const at = (day: string, time = "12:00") => new Date(`${day}T${time}`).getTime();

test("a job is due by the calendar, not by the hour", () => {
  const now = at("2026-03-04", "16:00");
  const label = (due?: number) => dueWords(due, now);
  expect(label()).toEqual({ label: "No date", tone: "later" });
  expect(label(at("2026-03-03"))).toEqual({ label: "Overdue", date: "3 Mar", tone: "late" });
  // Seven hours before `now` and still not late, since both fall on one day.
  expect(label(at("2026-03-04", "09:00"))).toEqual({ label: "Today", tone: "soon" });
  // Only eight and a half hours off, but past midnight.
  expect(label(at("2026-03-05", "00:30"))).toEqual({ label: "Tomorrow", tone: "soon" });
  // Six days off is the last to go by its weekday. The 11th, seven off, is a Wednesday like `now`
  // itself, so it takes its date.
  expect(label(at("2026-03-10"))).toEqual({ label: "Tue", tone: "later" });
  expect(label(at("2026-03-11"))).toEqual({ label: "11 Mar", tone: "later" });
});

test("what somebody has told of a print's material comes before what was planned", () => {
  const told: MaterialUse = { qty: 2.5, unit: "sqm", name: "Cast vinyl", batch: "24A", waste: 0.5, source: "floor" };
  const planned: MaterialUse = { qty: 3, unit: "sheet", name: "ACM", source: "estimate" };
  const materials = [{ name: "ACM" }, {}];
  // The plan stands first in the list, and still what was told wins.
  expect(usedWords({ used: [planned, told], materials })).toBe("Used: 2.5 m² Cast vinyl · 24A (0.5 wasted)");
  expect(usedWords({ used: [planned], materials })).toBe("Planned (nobody said): 3 sheets ACM");
  expect(usedWords({ used: [], materials })).toBe("Planned: ACM");
  expect(usedWords({ used: [], materials: [{}] })).toBeUndefined();
  expect(madeWithWords({ materialTypeId: "acm", at: at("2026-03-04"), who: "Mei", source: "estimate" })).toBe(
    "Last made with: its planned stock, 4 Mar by Mei (as planned; nobody said otherwise)",
  );
});

test("the pages of a piece are named once each, in their order", () => {
  expect(pagesWords([])).toBe("");
  // Numbers are sorted and the repeated 3 falls away, while the parts keep the order given.
  expect(pagesWords([{ page: 3, part: "Left" }, { page: 1 }, { page: 3, part: "Right" }])).toBe(
    "pages 1 and 3 (Left, Right)",
  );
});

test("a job without a code goes by its number, even when that is 0", () => {
  expect(jobWords({ number: 0, name: "Samples" })).toBe("0 · Samples");
  expect(jobWords({ name: "Samples" })).toBe("Samples");
});
