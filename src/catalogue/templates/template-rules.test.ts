/*
 * Checks the pure functions behind the template screens: how blanks, lines and templates are put
 * into words, what is sent for the user's choices, and what holds a job up. Nothing is rendered
 * and no server is asked; the current time is passed in, so the results don't depend on the day of
 * the run.
 */
import type { JobProposal, ProposalLine } from "@/records/job-proposals";
import type { JobTemplate } from "@/records/job-templates";
import { dayHint, isIncluded, lineWords, questionsOf, toAsk, whatIsMissing } from "./start-rules";
import { linesWords, readable, templateFacts } from "./template-words";

/**
 * A time without a zone is read as local, so this is 6 March wherever the tests run.
 */
const NOW = new Date("2026-03-06T12:00").getTime();

// Empty braces have no name and stay as they are. A name can't contain a brace, so in "{a{b}" only
// the inner "{b}" is a blank and the first brace is left standing.
test.each([
  ["{venue_name} entry banner", "[Venue name] entry banner"],
  ["For { end-client } by {day}", "For [End client] by [Day]"],
  ["{} and {a{b}", "{} and {a[B]"],
  [undefined, ""],
])("%s reads %s", (text, words) => {
  expect(readable(text)).toBe(words);
});

test("a template is summed up by what is known of it", () => {
  const template: JobTemplate = {
    _id: "gate",
    name: "Gate",
    folder: "Venues",
    customerName: "Ellery",
    venueName: "Showground",
    zoneName: "Gate 4",
    lineCount: 1,
    timesSeen: 3,
    createdAt: new Date("2025-11-03T10:00").getTime(),
    description: "For markets",
  };
  // The folder comes first because this call is a search. The year is shown as 2025 isn't the year
  // of NOW.
  expect(templateFacts(template, true, NOW)).toBe(
    "Venues · Ellery · at Gate 4, Showground · 1 line · done 3 times · made 3 Nov 2025 · For markets",
  );
  // Having been seen once isn't worth a word, a missing line count reads as 0, and a date in the
  // year of NOW goes without its year.
  expect(templateFacts({ _id: "bare", name: "Bare", timesSeen: 1, createdAt: NOW }, false, NOW)).toBe(
    "0 lines · made 6 Mar",
  );
  // Ten names against a limit of eight: eight are listed and 10 - 8 = 2 are counted. The first
  // shows that blanks are made readable here too.
  const lineNames = ["{x}", "2", "3", "4", "5", "6", "7", "8", "9", "10"];
  expect(linesWords({ ...template, lineNames })).toBe("[X], 2, 3, 4, 5, 6, 7, 8, and 2 more");
});

const line = (members: Partial<ProposalLine>): ProposalLine => ({ name: "Banner", ...members });

// A least quantity of 0 is falsy and so sets no bound, which leaves the plain "How many".
test.each([
  ["Optional extra · × 4", line({ optional: true, quantity: 4 })],
  ["How many", line({ quantityMode: "chosen", minQuantity: 0 })],
  ["How many (at least 2)", line({ quantityMode: "chosen", minQuantity: 2 })],
  [
    "Optional extra · How many (at least 2, at most 9)",
    line({ optional: true, quantityMode: "chosen", minQuantity: 2, maxQuantity: 9 }),
  ],
])("a line says %s", (words, asked) => {
  expect(lineWords(asked)).toBe(words);
});

test("an extra goes on the job as the template has it, until the user says otherwise", () => {
  expect(
    [line({}), line({ optional: true }), line({ optional: true, ticked: true })].map((one) => isIncluded(one)),
  ).toEqual([true, false, true]);
  expect(isIncluded(line({ optional: true, ticked: true }), { include: false })).toBe(false);
});

test("what was typed is sent as the server takes it, or not at all", () => {
  // One line with only a quantity, one with only a switch, and one whose quantity is blank. The
  // blank is sent as null, not dropped.
  const lines = { banner: { quantity: "12" }, mesh: { include: false }, frame: { include: true, quantity: " " } };
  // The day is trimmed and checked for its shape alone, so a month 13 still passes here.
  expect(toAsk({ answers: { venue: "Pier" }, lines, day: " 2026-13-45 " })).toEqual({
    answers: { venue: "Pier" },
    choices: { banner: { quantity: 12 }, mesh: { include: false }, frame: { include: true, quantity: null } },
    when: "2026-13-45",
  });
  // A day of nothing but spaces counts as not given, and no when is sent.
  expect(toAsk({ answers: {}, lines: {}, day: " " })).toEqual({ answers: {}, choices: {} });
  expect(() => toAsk({ answers: {}, lines: {}, day: "2026-1-3" })).toThrow("Write the day as YYYY-MM-DD");
  expect(() => toAsk({ answers: {}, lines: { banner: { quantity: "1,5" } } })).toThrow("“1,5” isn't a number.");
});

// Missing answers outrank problems with the lines: the second case has both and names just the
// blanks. Empty lists hold nothing up.
test.each<[string | undefined, Partial<JobProposal>]>([
  ["Fill in Venue first", { missing: ["Venue"] }],
  ["Fill in Venue and Month first", { missing: ["Venue", "Month"], choiceProblems: ["Banner: at least 2"] }],
  ["Fill in Venue, Month and Street first", { missing: ["Venue", "Month", "Street"] }],
  ["Banner: at least 2. Say how many of Flag", { choiceProblems: ["Banner: at least 2", "Say how many of Flag"] }],
  [undefined, { missing: [], choiceProblems: [] }],
])("a proposal is held up with %s", (words, proposal) => {
  expect(whatIsMissing(proposal)).toBe(words);
});

test("questions known by their names alone are asked, too", () => {
  // Without blankFields the question is built from the name, with the key in lower case.
  expect(questionsOf({ blanks: ["Street"] })).toEqual([{ key: "street", name: "Street", label: "Street" }]);
});

test("the hint for the day says what it moves", () => {
  // The hint quotes the day of the last time, not the suggested one, and without a fromJob it
  // opens with "Last time".
  const anchor = { label: "Install", day: "2025-03-06", suggest: "2026-03-05" } as const;
  expect(dayHint({ anchor, check: [] })).toBe("Last time: Install was Thu 6 Mar 2025. Every date moves with this one.");
  expect(dayHint()).toBe("Its install day. Leave it empty if you don't know yet.");
});
