import { table } from "../../engine/table";
import type { StoredNote, StoredRun, StoredStep } from "./rows";
import { sampleSteps } from "./sample";
import { sampleNotes, sampleRuns } from "./sample-floor";

/**
 * How each line and part is made. Where a line is in its making, what goes up when, and what waits for a machine or for
 * the customer all follow from here.
 */
export const steps = table<StoredStep>("step", sampleSteps);

/** What runs through a machine together. */
export const printRuns = table<StoredRun>("print-run", sampleRuns);

export const stepNotes = table<StoredNote>("step-note", sampleNotes);
