/*
 * Pins the sentences word for word, so a change of wording or punctuation in them has to be made
 * here too.
 */
import { openInWords, savedInWords } from "./save-words";

test("of the lines still being quoted the first three are named", () => {
  // Both lines carry the job name "Bar", which shows that sameJob outranks it.
  const line = (name: string, sameJob = false) => ({ name, sameJob, jobName: "Bar" });
  expect(openInWords([line("One", true), line("Two")])).toBe("One (this job), Two (Bar)");
  expect(openInWords(["A", "B", "C", "D", "E"].map((name) => line(name)))).toBe("A (Bar), B (Bar), C (Bar) and 2 more");
});

test("what was saved is said in one go", () => {
  const saved = {
    productName: "Board",
    saved: ["size", "material"],
    updated: 1,
    failed: [{ name: "Front" }, { name: "Back" }],
  };
  expect(savedInWords(saved)).toBe(
    "Size, material. 1 other line took it too. Front, Back couldn't be brought up to date. Undo on the website takes it back.",
  );
  // Parts with nothing to say drop out whole, leaving no stray space or full stop before the
  // closing sentence.
  expect(savedInWords({ ...saved, saved: [], updated: 0, failed: [] })).toBe("Undo on the website takes it back.");
});
