import type { Process } from "../../../src/records/processes";

/** A process as it is kept: its words and how many lines use it are worked out. */
export type StoredProcess = Omit<Process, "verb" | "verbAfter" | "lines">;
