/*
 * Checks the wording helpers with plain objects, without a screen or a server. The cases sit at
 * the edges: days around a clock change, names and quantities that are missing, reasons that
 * nearly match, and dates that aren't real.
 */
import type { CandidateFact, JobCandidate } from "@/records/job-candidates";
import {
  factsInOrder,
  factValue,
  fromWords,
  itemsWords,
  neededFact,
  neededWords,
  sameJobWhy,
  waitedWords,
} from "./request-words";

/**
 * Gives the required members harmless values, so that a test names just what it is about; what it
 * passes wins over them.
 */
const request = (members: Partial<JobCandidate>): JobCandidate => ({ _id: "r", status: "open", title: "", ...members });

// A day that is already past gets no word of its own: one day back gives a difference of -1 and
// falls through to "by Sat 4 Apr".
test.each([
  ["2026-04-04", {}, "by Sat 4 Apr"],
  ["2026-04-05", {}, "today"],
  // The clocks go back that night.
  ["2026-04-06", {}, "tomorrow"],
  ["2026-04-09", {}, "by Thu 9 Apr"],
  ["2026-04-09", { neededAsap: true }, "ASAP"],
  [undefined, {}, ""],
] as const)("needed on %s, %j reads “%s”", (neededBy, members, words) => {
  // Half past one at night, before the change. Noon on the 6th is 35.5 hours away because the day
  // has 25 hours, yet it must read "tomorrow", so calendar days count and not hours. The expected
  // words hold where this moment falls on 5 April.
  const now = new Date("2026-04-05T01:30:00+11:00").getTime();
  expect(neededWords(request({ neededBy, ...members }), now)).toBe(words);
});

test("who asks and what for is said once, in one line", () => {
  expect(fromWords(request({ companyName: "Kim", contactName: "Kim" }))).toBe("Kim");
  expect(fromWords(request({ contactName: "Kim" }))).toBe("Kim");
  // The first index is 0, which becomes undefined, so "Sign" has no count in front while "Flag"
  // has 1.
  const items = ["Sign", "Flag", "Board", "Banner", "Card"].map((name, index) => ({
    name,
    quantity: index || undefined,
  }));
  expect(itemsWords(items.slice(0, 3))).toBe("Sign, 1 × Flag, 2 × Board");
  expect(itemsWords(items)).toBe("Sign, 1 × Flag, 2 × Board and 2 more");
});

// "Following up" wins over "Asked a question" even when it comes later in the reasons.
// "Waitingroom" lacks the space after "Waiting", so it gives undefined.
test.each([
  [["Waiting 2 days", "Asked a question", "Following up"], "Waiting 2 days, and they've followed up"],
  [["Existing customer", "Asked a question"], "They asked a question"],
  [["Waiting 2 days"], "Waiting 2 days"],
  [["Waitingroom"], undefined],
])("the reasons %j read “%s”", (priorityReasons, words) => {
  expect(waitedWords(request({ priorityReasons }))).toBe(words);
});

test("facts stand in the order in which people look for them, without amounts of money", () => {
  const fact = (key: string, type: string, value: string, label = key): CandidateFact => ({ key, type, value, label });
  // The colour begins with a date but is text, so it must stay as written. The budget is dropped,
  // and "2026-99-99" has a date's type but is no day, so it is shown unchanged.
  const facts = [
    fact("colour", "text", "2026-04-09 green"),
    fact("budget", "money", "2800"),
    fact("po_number", "text", "PO 7"),
    fact("install_date", "date", "2026-04-09", "Opening"),
    fact("event_date", "datetime", "2026-04-10T18:00"),
    fact("due_date", "date", "2026-99-99"),
  ];
  const shown = factsInOrder(facts).map((one) => [one.key, factValue(one)]);
  expect(shown).toEqual([
    ["install_date", "Thu 9 Apr"],
    ["due_date", "2026-99-99"],
    ["event_date", "Fri 10 Apr"],
    ["po_number", "PO 7"],
    ["colour", "2026-04-09 green"],
  ]);
  // The colour starts with the same day too, but isn't dated. The install date matches until
  // neededWhy asks for the label "Event", which differs from its label "Opening".
  const needed = request({ neededBy: "2026-04-09" });
  expect(neededFact(needed, facts)?.key).toBe("install_date");
  expect(neededFact({ ...needed, neededWhy: "Event" }, facts)).toBeUndefined();
  expect(neededFact({ ...needed, neededAsap: true }, facts)).toBeUndefined();
});

// A blank reason must give an empty string and not a lone full stop, since the notice falls back
// to its own sentence on an empty one.
test("the server's reason becomes one sentence", () => {
  expect(sameJobWhy("  it is the same gate. ")).toBe("It is the same gate.");
  expect(sameJobWhy(" ")).toBe("");
});
