/*
 * Pins down which searches pass as questions, merely trimmed, and which are wrapped in a request
 * to find them.
 */
import { assistantQuestion } from "./assistant-question";

test.each([
  ["Show me the jobs due this week", "Show me the jobs due this week"],
  [" brightwater menu? ", "brightwater menu?"],
  ["Island Pools", "Find “Island Pools”"],
  ["is it ready", "is it ready"],
])("a search for %j becomes the question %j", (searched, question) => {
  expect(assistantQuestion(searched)).toBe(question);
});
