import type { PrintRun, Queue, QueueEntry, RecentPrint } from "@/records/floor";
import type { Process } from "@/records/processes";
import { distinct } from "../floor-words";
import { ALL, byDue, materialNames, pileOf, pilesOf, type QueuePile } from "./piles";

/** What the list of the queue is made of. */
export type QueueListItem =
  | { kind: "nothing-ready" }
  /** With all its pieces that can be done now, also those that aren't listed: it is finished as a whole. */
  | { kind: "run"; run: PrintRun; entries: QueueEntry[] }
  | { kind: "piece"; entry: QueueEntry; inRun: boolean }
  | { kind: "all-on-material"; entries: QueueEntry[]; material: string }
  | { kind: "waiting"; count: number }
  | { kind: "queue-empty" }
  | { kind: "recent-head"; count: number }
  | { kind: "recent"; print: RecentPrint };

export function itemKey(item: QueueListItem): string {
  if (item.kind === "run") return `run:${item.run._id}`;
  if (item.kind === "piece") return item.entry.stepId;
  if (item.kind === "recent") return `recent:${item.print.stepId}`;
  return item.kind;
}

/** What somebody has chosen to see. It stays chosen while it isn't there, and counts again once it is back. */
export interface QueueChoice {
  pile: string;
  material: string;
  everyone: boolean;
  openRun?: string;
  showsWaiting: boolean;
  showsRecent: boolean;
}

export const FIRST_CHOICE: QueueChoice = {
  pile: ALL,
  material: ALL,
  everyone: false,
  showsWaiting: false,
  showsRecent: false,
};

interface Floor extends Queue {
  recent: readonly RecentPrint[];
  processes: ReadonlyMap<string, Process>;
  /** The user's role. */
  role?: string;
}

export interface QueueView {
  /** Whether some steps are for this person's role, so that "Just mine" means something. */
  hasMine: boolean;
  /** Something waits, but nothing for this person. */
  areAllOthers: boolean;
  piles: QueuePile[];
  /** The chosen pile, or `ALL`. */
  pile: string;
  pileName?: string;
  materials: string[];
  material: string;
  items: QueueListItem[];
}

/** The queue as somebody wants to see it. */
export function queueView({ entries, runs, recent, processes, role }: Floor, chosen: QueueChoice): QueueView {
  const hasMine = Boolean(role) && [...processes.values()].some((process) => process.role === role);
  const isMine = ({ processId }: QueueEntry) => [undefined, "", role].includes(processes.get(processId)?.role);
  const theirs = hasMine && !chosen.everyone ? entries.filter(isMine) : entries;
  const areAllOthers = entries.length > 0 && !theirs.length;

  const piles = pilesOf(theirs, processes);
  const pile = piles.find(({ id }) => id === chosen.pile);
  const onPile = pile ? theirs.filter((entry) => pileOf(entry).key === pile.id) : theirs;

  const materials = distinct(onPile.flatMap(materialNames)).sort((one, other) => one.localeCompare(other));
  const material = materials.includes(chosen.material) ? chosen.material : ALL;
  const isMadeOf = (entry: QueueEntry) => material === ALL || materialNames(entry).includes(material);
  const listed = onPile.filter(isMadeOf).sort(byDue);

  const printed = recent.filter((print) => !pile || pileOf(print).key === pile.id);
  const items = [...waitingItems(listed, { entries, runs }, material, chosen), ...recentItems(listed, printed, chosen)];
  return { hasMine, areAllOthers, piles, pile: pile?.id ?? ALL, pileName: pile?.name, materials, material, items };
}

function waitingItems(
  listed: QueueEntry[],
  { entries, runs }: Queue,
  material: string,
  { openRun, showsWaiting }: QueueChoice,
): QueueListItem[] {
  const ready = listed.filter((entry) => entry.ready);
  const waiting = listed.filter((entry) => !entry.ready);
  const inRun = ({ _id }: PrintRun) => ready.filter(({ runId }) => runId === _id);
  const together = runs.filter((run) => inRun(run).length);
  const loose = ready.filter(({ runId }) => !together.some(({ _id }) => _id === runId));
  const piece = (entry: QueueEntry, inRun = false): QueueListItem => ({ kind: "piece", entry, inRun });
  const items: QueueListItem[] = [];
  if (!ready.length && waiting.length) items.push({ kind: "nothing-ready" });
  for (const run of together) {
    items.push({ kind: "run", run, entries: entries.filter((entry) => entry.ready && entry.runId === run._id) });
    if (run._id === openRun) items.push(...inRun(run).map((entry) => piece(entry, true)));
  }
  if (material !== ALL && loose.length > 1) items.push({ kind: "all-on-material", entries: loose, material });
  items.push(...loose.map((entry) => piece(entry)));
  if (waiting.length) items.push({ kind: "waiting", count: waiting.length });
  if (showsWaiting) items.push(...waiting.map((entry) => piece(entry)));
  return items;
}

function recentItems(listed: QueueEntry[], printed: RecentPrint[], { showsRecent }: QueueChoice): QueueListItem[] {
  if (!printed.length) return [];
  const items: QueueListItem[] = listed.length ? [] : [{ kind: "queue-empty" }];
  items.push({ kind: "recent-head", count: printed.length });
  if (showsRecent) items.push(...printed.map((print): QueueListItem => ({ kind: "recent", print })));
  return items;
}
