/*
 * Pins down the exact sentences that a run's screen shows for its facts, error, kept files and
 * calls.
 */
import type { ScriptRun } from "@/records/scripts";
import { callWords, errorWords, keptWords, runFacts } from "./run-words";

const run: ScriptRun = { _id: "run", scriptId: "script", status: "done", trigger: "job", createdAt: 0 };

test("a run tells how long it took, why it stopped and what it kept", () => {
  // Created at 0 and read at 60,000 ms, so the age is 1 minute. The first pair is 1,400 ms apart
  // and rounds to 1 s; the second ends before it starts and is held at 0.
  const took = (startedAt: number, finishedAt: number) =>
    runFacts({ ...run, by: "Mei", startedAt, finishedAt }, { detail: {} }, 60_000);
  expect([took(1000, 2400), took(2400, 1000)]).toEqual([
    "Mei pressed it · 1 minute ago · took 1 s",
    "Mei pressed it · 1 minute ago · took 0 s",
  ]);
  const errors = ["No ink", "No ink on line 4"].map((error) => errorWords({ ...run, error, errorLine: 4 }));
  expect(errors).toEqual(["No ink (line 4)", "No ink on line 4"]);
  expect(keptWords({ ...run, trial: true, saved: [{ name: "A.pdf", to: "print_file" }] })).toEqual([
    "Would have kept A.pdf as the line's print file",
  ]);
  expect(callWords({ tool: "note", ok: false, trial: true }, true)).toBe(
    "Sent: {}\nZovri said: nothing, a trial changes nothing",
  );
});
