import type { Machine, MachineRun, MachineUsage } from "../../../src/records/machines";

/** A machine as it is kept; what waits for it and what it did today follow from the steps and from its runs. */
export interface StoredMachine extends Omit<Machine, "processes" | "today" | "waiting" | "jobs"> {
  processIds: string[];
}

export interface StoredRun extends Omit<MachineRun, "project" | "line"> {
  machineId: string;
  jobId?: string;
  lineId?: string;
}

/** Material that a machine told of. */
export interface StoredMachineUse extends Omit<MachineUsage, "equipment" | "project" | "linked"> {
  machineId: string;
  jobId?: string;
  /** The print that it went into, which tells of its material, too. Ink is told by the machine alone. */
  stepId?: string;
  /** The stock that it was, once somebody has said which. */
  supplierItemId?: string;
  state?: "counted" | "left-out";
}
