/*
 * Checks how stored job and line states turn into labels and short codes, above all where a state
 * is missing, unknown or contradicted by another field.
 */
import { jobCode, jobStage, phaseOf, proofWords } from "./status-words";

// A known phase wins over the stage, and an unknown one gives way to it. "constructor" must not
// match anything inherited from an object.
it.each([
  [{ phase: "printing", stage: "shipped" }, "Printing"],
  [{ phase: "on_the_moon", stage: "printed" }, "Finishing"],
  [{ stage: "shipped" }, "Delivered"],
  [{ stage: "constructor" }, "Waiting on artwork"],
  [{}, "Waiting on artwork"],
])("the line %j is in %s", (line, label) => expect(phaseOf(line).label).toBe(label));

it.each([
  ["approved", "Approved for print"],
  ["with_customer", "Waiting for approval"],
  ["printing", "Making the print file"],
  [undefined, "Making the print file"],
])("words the proof state %s", (state, words) => expect(proofWords(state)).toBe(words));

// Archiving outranks a hold, and a hold shows only while the job is in progress. An unknown stage
// takes the letters of an enquiry, while a missing one leaves the bare number.
it.each([
  ["JP57", { number: 57, stage: "in_progress" }],
  ["JH57", { number: 57, stage: "in_progress", onHold: true }],
  ["JC57", { number: 57, stage: "to_invoice", onHold: true }],
  ["JA57", { number: 57, stage: "paid" }],
  ["QD57", { number: 57, stage: "quote_sent", status: "archived" }],
  ["JD57", { number: 57, stage: "lost", status: "archived" }],
  ["JA57", { number: 57, stage: "invoiced", status: "archived" }],
  ["JD57", { number: 57, stage: "in_progress", status: "archived", onHold: true }],
  ["EN57", { number: 57, stage: "toString" }],
  ["57", { number: 57 }],
  ["Q12", { quoteNumber: 12, stage: "quoting" }],
  ["", { quoteNumber: 0, stage: "quoting" }],
])("writes the code %p of %j", (code, job) => expect(jobCode(job)).toBe(code));

it("leaves the letters out where the business does without", () => {
  expect(jobCode({ number: 57, stage: "paid" }, false)).toBe("57");
});

it("knows no stage but its own", () => {
  expect(jobStage("invoiced")?.label).toBe("Job complete");
  expect(jobStage("printing")).toBeUndefined();
});
