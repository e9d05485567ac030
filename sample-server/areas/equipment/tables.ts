/*
 * Sets up the tables of machines, their runs and the material they told of, each with its sample
 * rows.
 */
import { table } from "../../engine/table";
import type { StoredMachine, StoredMachineUse, StoredRun } from "./rows";
import { sampleMachines, sampleRuns, sampleUses } from "./sample";

export const machines = table<StoredMachine>("machine", sampleMachines);
export const machineRuns = table<StoredRun>("machine-run", sampleRuns);
export const machineUses = table<StoredMachineUse>("machine-use", sampleUses);
