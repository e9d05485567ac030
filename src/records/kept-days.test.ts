/*
 * Checks that a day picked in one time zone stays that day on a phone in another. `at` reads its
 * texts in the zone of the test run, and the expected times hold when that is Sydney's.
 */
import { jobDateHere, midnightHere, withDaysAround } from "./kept-days";

const at = (text: string) => new Date(text).getTime();

// For a phone in Sydney, New Zealand is what Sydney is for one in Perth.
test.each([
  ["midnight there is that day", "2025-03-05T22:00", "2025-03-06T00:00"],
  ["also while only one of them has summer time", "2025-09-30T21:00", "2025-10-01T00:00"],
  ["so is nine o'clock, as which the phone keeps a picked day", "2025-03-06T07:00", "2025-03-06T09:00"],
  ["late work stays when it is", "2025-03-05T23:00", "2025-03-05T23:00"],
  ["and so does the day's own midnight", "2025-03-06T00:00", "2025-03-06T00:00"],
])("a job's date on a phone further west: %s", (_what, kept, here) =>
  expect(jobDateHere(at(kept), "Pacific/Auckland")).toBe(at(here)),
);

test("an evening in Sydney is meant as it stands", () =>
  expect(jobDateHere(at("2025-03-05T22:00"))).toBe(at("2025-03-05T22:00")));

// Summer time starts in Sydney at 02:00 on this day, which leaves it 23 hours. Twelve hours on
// from 21:00 the evening before is 10:00, well inside it.
test.each(["2025-10-05T00:00", "2025-10-04T21:00", "2025-10-05T03:00"])(
  "a midnight elsewhere, here %s, begins the same day",
  (kept) => {
    const midnight = at("2025-10-05T00:00");
    expect(midnightHere(at(kept))).toBe(midnight);
    const { from, to } = withDaysAround({ from: midnight, to: at("2025-10-06T00:00") });
    expect(from <= at(kept) && at(kept) < to).toBe(true);
  },
);
