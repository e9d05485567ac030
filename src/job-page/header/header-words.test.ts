import { jobTitle } from "./job-title";
import { nextDate } from "./next-date";

test.each([
  ["JP17", "0042", "JP17 · Q0042"],
  ["JP17", "0", "JP17"],
  ["JP17", "12b", "JP17"],
  ["JP17", 42, "JP17"],
  ["", "0042", "Q0042"],
  ["", undefined, "Job"],
])("code %j with quote number %j is titled %j", (code, quoteNumber, title) => {
  expect(jobTitle(code, quoteNumber)).toBe(title);
});

const now = new Date(2025, 2, 5, 16).getTime();
const fact = (label: string, date?: number, hour = 9) => ({
  key: label,
  label,
  at: date && new Date(2025, 2, date, hour).getTime(),
});

test.each([
  {
    what: "today, though its hour has passed",
    days: [fact("Due", 3), fact("Install", 5, 7)],
    words: "Install Wed 5 Mar, 7:00 am · Today",
    soon: true,
  },
  { what: "tomorrow", days: [fact("Install", 6), fact("Event", 7)], words: "Install Thu 6 Mar · Tomorrow", soon: true },
  { what: "later", days: [fact("Due", 4), fact("Event", 12), fact("Install")], words: "Event Wed 12 Mar", soon: false },
  { what: "all past", days: [fact("Due", 3), fact("Event", 4)], words: "Due Mon 3 Mar", soon: false },
])("the next date: $what", ({ days, words, soon }) => {
  expect(nextDate(days, now)).toEqual({ words, soon });
});

test("a job without dates has no next one", () => {
  expect(nextDate([fact("Due"), fact("Install")], now)).toBeUndefined();
});
