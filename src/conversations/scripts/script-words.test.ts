/*
 * Checks the shared wording for hours, for what a run did and for what started it.
 */
import type { ScriptRun } from "@/records/scripts";
import { hourWords, runStartedWords, runWords } from "./script-words";

/**
 * The members come last, so each test names only what differs from a finished run started from a
 * job's button.
 */
const run = (members: Partial<ScriptRun> = {}): ScriptRun => ({
  _id: "run",
  scriptId: "script",
  status: "done",
  trigger: "job",
  createdAt: 0,
  ...members,
});

// 0 and 12 are the hours where the remainder by 12 is 0 and must read as 12. 24 and -1 check the
// wrap past either end of the day.
test("hours are written on the scripts' own clock", () =>
  expect([0, 7, 12, 15, 24, -1].map(hourWords)).toEqual(["12 am", "7 am", "12 pm", "3 pm", "12 am", "11 pm"]));

test("a run tells what it did", () => {
  expect(runWords(run())).toBe("It finished without saying anything.");
  // The same call three times over, which is enough as only its `trial` mark is counted.
  const left = { tool: "note", ok: false, trial: true };
  expect(runWords(run({ trial: true, saved: [{ name: "A.pdf", to: "print_file" }], asked: [left, left, left] }))).toBe(
    "Would have kept: A.pdf\n3 changes it would have made in Zovri were left undone.",
  );
  expect(runWords(run({ said: ["Made it"], warnings: ["The blue"], error: "No more ink" }))).toBe(
    "Made it\nCheck: The blue\nNo more ink",
  );
});

test("a run tells what started it", () => {
  // All the cases get the stage "paid", but only the one with a stage trigger and no trial puts it
  // into words.
  const cases: [Partial<ScriptRun>, string][] = [
    [{ trial: true, on: "JP1042" }, "Someone tried it on JP1042"],
    [{ by: "Mei" }, "Mei pressed it"],
    [{ trigger: "stage", on: "Shopfront" }, "Shopfront moved to Paid"],
    [{ trigger: "print_file", on: "Banner" }, "Artwork came in, so Zovri made the print file on Banner"],
    [{ trigger: "print_file", on: "Banner", by: "Mei" }, "Mei pressed Make print file on Banner"],
  ];
  for (const [members, words] of cases)
    expect(runStartedWords(run(members), { detail: { stage: "paid" } })).toBe(words);
  // With no `on` and no stage found by that key, both fallbacks show at once.
  expect(runStartedWords(run({ trigger: "stage" }), { detail: { stage: "quoting" } })).toBe("A job moved on");
});
