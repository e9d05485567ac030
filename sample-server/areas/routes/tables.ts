import { table } from "../../engine/table";
import type { StoredStep } from "./rows";
import { sampleSteps } from "./sample";

/**
 * How each line and part is made. Where a line is in its making, what goes up when, and what waits for a machine or for
 * the customer all follow from here.
 */
export const steps = table<StoredStep>("step", sampleSteps);
