import type { AttributeDef } from "@/records/entities";
import { dateOf, jobDates } from "./job-fields";

const march = (date: number) => Date.UTC(2025, 2, date);

it.each([
  [march(6), march(6)],
  ["2025-03-06", march(6)],
  ["2025-03-06T10:30:00Z", march(6) + 10.5 * 3_600_000],
  [march(6) / 1000, undefined],
  ["2025-13-01", undefined],
  ["next week", undefined],
  [Number.NaN, undefined],
  [null, undefined],
])("%p is the instant %p", (value, at) => expect(dateOf(value)).toBe(at));

it("always has room for the due date and the install date", () => {
  const empty = [
    { key: "due_date", label: "Due" },
    { key: "install_date", label: "Install" },
  ];
  expect(jobDates({})).toEqual(empty);
  expect(jobDates({ due_date: march(6) / 1000, event_date: "2025-13-01", event: march(6) })).toEqual(empty);
});

it("lists every date of a job, earliest first, under the words of the business", () => {
  const defs: AttributeDef[] = [
    { key: "due_date", label: "Deadline", type: "date" },
    { key: "site_visit_at", label: "Site visit", type: "datetime" },
    { key: "crane_days", label: "Crane", type: "dates" },
    { key: "scaffold_days", label: "Scaffold", type: "dates" },
    { key: "strike", label: "Pack-down" },
  ];
  const dates = jobDates(
    {
      strike: march(9),
      bump_out_date: march(9),
      bump_in_time: "2025-03-08",
      site_visit_at: march(1),
      crane_days: [{ day: "2025-03-12" }, { day: "2025-13-01" }, { day: "2025-03-03" }],
      scaffold_days: [{ day: "soon" }],
      due_date: march(20),
      colour: march(2),
    },
    defs,
  );
  expect(dates.map(({ label, at }) => [label, at])).toEqual([
    ["Site visit", march(1)],
    ["Crane", march(3)],
    ["Bump in time", march(8)],
    ["Pack-down", march(9)],
    ["Bump out", march(9)],
    ["Due", march(20)],
    ["Install", undefined],
  ]);
  expect(dates[1]?.words).toMatch(/3 Mar.* · .*12 Mar/);
});
