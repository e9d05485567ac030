/*
 * Fixed floor data that sample.ts lays over the steps it builds, with the runs and notes that go
 * with them. The ids must agree: a runId is the _id of a run below, and a step's key is its line's
 * number followed by its place, counted from 1.
 */
import type { Business } from "../../engine/business";
import type { StoredNote, StoredRun, StoredStep } from "./rows";

/** The pieces of two runs, what somebody has placed on a machine, and what was printed in the last days. */
export const floorSteps = ({ at }: Business): Record<string, Partial<StoredStep>> => ({
  "step-1042-3-3": { runId: "run-windows", equipmentId: "machine-small" },
  "step-1082-3-3": { runId: "run-windows", equipmentId: "machine-small" },
  "step-1042-13-3": { runId: "run-banners", equipmentId: "machine-wide" },
  "step-1044-1-3": { runId: "run-banners", equipmentId: "machine-wide" },
  "step-1043-2-3": { equipmentId: "machine-wide" },
  "step-1042-12-3": { doneAt: at(-1, "15:30"), equipmentId: "machine-wide" },
  "step-1043-1-3": { doneAt: at(-2, "11:00") },
});

/**
 * The second run has neither name nor note, so the sample shows that case too.
 */
export const sampleRuns = (): StoredRun[] => [
  {
    _id: "run-windows",
    name: "Clear vinyl for both shopfronts",
    processId: "process-latex",
    note: "White ink first, then wait for it to dry.",
  },
  { _id: "run-banners", processId: "process-latex" },
];

/**
 * The index decides who wrote a note and when: each is 900,000 later than the one before it.
 */
export const sampleNotes = ({ at }: Business): StoredNote[] =>
  [
    "Head strike on the third sheet, ran it again.",
    "The corners curl: weigh them down.",
    "Six more in the rack.",
    "Ok",
  ].map((note, index) => ({
    _id: `step-note-${index + 1}`,
    stepId: "step-1049-2-3",
    note,
    by: index % 2 ? "lachlan" : "printer",
    at: at(-1, "14:00") + index * 900_000,
  }));
