import type { QueueEntry } from "@/records/floor";

/** A piece that is ready to print, with whatever a test says of it. */
export const queueEntry = (members: Partial<QueueEntry> = {}): QueueEntry => ({
  stepId: "step",
  processId: "latex",
  processName: "Printer - Latex",
  ready: true,
  target: 1,
  qtyDone: 0,
  item: { _id: "line", name: "Banner" },
  job: { _id: "job" },
  materials: [],
  worksOn: [],
  printFiles: [],
  notes: [],
  ...members,
});
