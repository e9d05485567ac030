/*
 * Checks the pure rules behind the jobs list: which segments a business gets, which scope a chosen
 * segment stands for, and what the server is then asked.
 */
import { cardsAsked, scopeOf, segmentsFor } from "./scope";

it("starts with the open work, or with jobs and quotes apart where quotes have their own numbers", () => {
  const keys = (ownQuotes: boolean) => segmentsFor(ownQuotes).map(({ key }) => key);
  expect(keys(false).slice(0, 2)).toEqual(["open", "enquiry"]);
  expect(keys(true).slice(0, 3)).toEqual(["jobs", "quotes", "enquiry"]);
  expect(keys(true)).not.toContain("open");
  expect(keys(true).at(-1)).toBe("archived");
});

it.each([
  // segment, quotes with own numbers, scope, what is asked for
  ["open", false, "open", {}],
  ["quotes", false, "open", {}],
  ["open", true, "jobs", { scope: "jobs" }],
  ["quotes", true, "quotes", { scope: "quotes" }],
  ["in_progress", true, "in_progress", { stage: "in_progress", limit: 300 }],
  ["archived", false, "archived", { includeArchived: true, limit: 300 }],
])("%s (own quotes: %s) is the scope %s", (segment, ownQuotes, scope, asked) => {
  expect(scopeOf(segment, ownQuotes)).toBe(scope);
  // Trimmed, " b " is one letter and adds no search, while " br " is two and does. The rest of the
  // arguments stays the same.
  expect(cardsAsked(scope, " b ")).toEqual(asked);
  expect(cardsAsked(scope, " br ")).toEqual({ ...asked, search: "br" });
});
