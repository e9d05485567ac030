import type { Pile, QueueEntry, RecentPrint } from "@/records/floor";
import type { Process } from "@/records/processes";
import { shortMachine } from "@/records/steps";
import { distinct } from "../floor-words";

/** In place of a pile or a material: no filter. */
export const ALL = "all";

type Placed = Pick<QueueEntry | RecentPrint, "pile" | "machine" | "processId" | "processName">;

/** The pile that a step lies on: the one that the server says, else its process. */
export const pileOf = ({ pile, processId, processName }: Placed): Pile =>
  pile ?? { key: processId, name: shortMachine(processName) };

export const machineWords = (entry: Placed): string => entry.machine?.name || shortMachine(entry.processName);

/** What it is made of: what the step brings in, and what it works on. */
export const materialNames = ({ materials, worksOn }: Pick<QueueEntry, "materials" | "worksOn">): string[] =>
  [...materials, ...worksOn].flatMap(({ name }) => name || []);

/** Soonest due first, those without a date last; jobs that are due together by their numbers. */
export function byDue({ job: one }: Pick<QueueEntry, "job">, { job: other }: Pick<QueueEntry, "job">): number {
  const [due, otherDue] = [one.due ?? Number.MAX_SAFE_INTEGER, other.due ?? Number.MAX_SAFE_INTEGER];
  return due - otherDue || (one.number ?? -1) - (other.number ?? -1);
}

export interface QueuePile {
  id: string;
  process?: Process;
  /** Nobody has placed it on a machine. */
  loose: boolean;
  name: string;
  /** How many of its pieces can be done now. */
  ready: number;
}

const LAST = 99;

/** The piles that entries lie on, in the order in which the business has put its processes. */
export function pilesOf(entries: readonly QueueEntry[], processes: ReadonlyMap<string, Process>): QueuePile[] {
  const place = ({ process }: QueuePile) => process?.position ?? LAST;
  return distinct(entries.map((entry) => pileOf(entry).key))
    .flatMap((id): QueuePile[] => {
      const onIt = entries.filter((entry) => pileOf(entry).key === id);
      const [first] = onIt;
      if (!first) return [];
      const ready = onIt.filter((entry) => entry.ready).length;
      const process = processes.get(first.processId);
      return [{ id, process, loose: !first.machine, name: pileOf(first).name, ready }];
    })
    .sort(
      (one, other) =>
        place(one) - place(other) || Number(one.loose) - Number(other.loose) || one.name.localeCompare(other.name),
    );
}
