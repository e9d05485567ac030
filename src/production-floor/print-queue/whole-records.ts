import type { Queue, RecentPrint } from "@/records/floor";

/** The queue with an empty list wherever a record brings none. */
export const wholeQueue = ({ entries, runs = [] }: Queue): Queue => ({
  entries: entries.map((entry) => ({
    ...entry,
    materials: entry.materials ?? [],
    worksOn: entry.worksOn ?? [],
    printFiles: entry.printFiles ?? [],
    notes: entry.notes ?? [],
    allowed: entry.allowed && {
      ...entry.allowed,
      machines: entry.allowed.machines ?? [],
      types: entry.allowed.types ?? [],
    },
  })),
  runs,
});

/** The same for what was printed in the last days. */
export const wholePrints = (prints: RecentPrint[]): RecentPrint[] =>
  prints.map((print) => ({
    ...print,
    used: print.used ?? [],
    materials: print.materials ?? [],
    notes: print.notes ?? [],
  }));
