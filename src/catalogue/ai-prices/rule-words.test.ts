/*
 * Pins down the wording of rules, suggestions and past lines with plain values, without a screen
 * or a server.
 */
import type { PriceRule } from "@/records/ai-price-rules";
import { effectText, pastLinesWords, suggestionTitle } from "./rule-words";

// Zero gets no plus sign. The last two rows reach "a note" by different ways: one has no value,
// the other has a value but a kind that has no words.
test.each([
  ["percent", 5, "+5%"],
  ["percent", -5, "-5%"],
  ["percent", 0, "0%"],
  ["add_each", 12.5, "+$12.5 each"],
  ["rate_per_sqm", 30, "$30/m²"],
  ["minimum", 45, "at least $45"],
  ["fixed_each", 34, "$34 each"],
  ["round_to", 5, "round to $5"],
  ["note", undefined, "a note"],
  ["of tomorrow", 5, "a note"],
])("a rule of the kind %s with %s reads “%s”", (kind, value, words) => {
  expect(effectText({ kind, value })).toBe(words);
});

test("a suggestion names the rule as the book has it, and goes without one that is gone", () => {
  const rule: PriceRule = { id: "rush", name: "Rush jobs", effect: { kind: "percent", value: 25 }, on: true };
  // Has another name than the rule in the book, so each title shows which of the two it was taken
  // from.
  const renamed = { name: "Very rushed", effect: rule.effect };
  const title = (kind: string, rules: PriceRule[]) =>
    suggestionTitle({ id: "one", kind, ruleId: "rush", rule: renamed }, rules);
  expect(title("remove", [rule])).toBe('Remove "Rush jobs"');
  expect(title("remove", [])).toBe("Remove a rule");
  expect(title("change", [rule])).toBe('Change "Rush jobs"');
  expect(title("change", [])).toBe('Change "Very rushed"');
  expect(title("add", [rule])).toBe('Add "Very rushed"');
});

// Covers a part read, all read and nothing there; the comma in "1,200" comes from the locale that
// the tests run in.
test("how far the past lines have been read", () => {
  expect(pastLinesWords({ lines: 1200, ready: 300 })).toEqual({
    title: "1,200 past lines",
    subtitle: "300 read so far; the rest overnight.",
  });
  expect(pastLinesWords({ lines: 7, ready: 7 }).subtitle).toBe("From your quotes and invoices.");
  expect(pastLinesWords({ lines: 0, ready: 0 }).title).toBe("Past jobs not read yet");
});
