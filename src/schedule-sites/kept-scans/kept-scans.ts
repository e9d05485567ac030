import { sizeOnPhone } from "@/platform/file-transfer";
import { deleteFolder, folderAddress, foldersIn, makeFolder } from "@/platform/folders";
import { readJson, writeJson } from "@/platform/json-file";
import type { PhotoReport, ScanResult } from "@/platform/room-scanner-types";
import type { Instant } from "@/records/time";
import type { ScanPart, ScanPlace } from "@/records/venue-scans";
import { sum } from "@/words/sum";

/** A scan that lies on this phone until all of it is on the server. */
export interface KeptScan extends ScanPlace {
  localId: string;
  createdAt: Instant;
  /** False until the scanner has written its files. */
  finished: boolean;
  parts: Partial<Record<ScanPart, KeptScanPart>>;
  photos: KeptScanPhoto[];
  seconds?: number;
  /** Of the floor, in square metres. */
  area?: number;
  /** What the scanner tells of the room's outline. */
  roomPlan?: unknown;
  /** The server's id of it, once it has one. */
  scanId?: string;
  /** Why the last sending ended early. */
  problem?: string;
  name?: string;
}

interface KeptScanPart {
  file: string;
  bytes: number;
  /** Whether it is on the server. */
  done?: boolean;
}

interface KeptScanPhoto extends PhotoReport {
  /** What the view shows, in the user's words. */
  note?: string;
  done?: boolean;
}

const ALL = "scans";

/** Whether a scan's id is one of this phone's own. They also come from links, so nothing else may stand in a folder's name. */
export const isKeptHere = (id: string): boolean => /^local_[\w-]+$/.test(id);

function folderNameOf(localId: string): string {
  if (!isKeptHere(localId)) throw new Error("That is no scan on this phone.");
  return `${ALL}/${localId}`;
}

const recordOf = (localId: string) => `${folderNameOf(localId)}/scan.json`;

/** Where the scanner writes the files of a scan. */
export const folderOf = (localId: string): string => folderAddress(folderNameOf(localId));

const listeners = new Set<() => void>();

/** Tells of every change to a kept scan, until the function that it gives is called. */
export function onScansChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Changes what lies on the phone. A phone that can't, because it is full, keeps what it had. */
function change(work: () => void): void {
  attempt(work, undefined);
  for (const listener of listeners) listener();
}

function attempt<Answer>(work: () => Answer, otherwise: Answer): Answer {
  try {
    return work();
  } catch {
    return otherwise;
  }
}

export function newLocalScan(place: ScanPlace): KeptScan {
  const random = Math.random().toString(36).slice(2, 8);
  const localId = `local_${Date.now().toString(36)}${random}`;
  attempt(() => makeFolder(folderNameOf(localId)), undefined);
  return saveKept({ localId, ...place, createdAt: Date.now(), finished: false, parts: {}, photos: [] });
}

export function saveKept(scan: KeptScan): KeptScan {
  change(() => writeJson(recordOf(scan.localId), scan));
  return scan;
}

export function readKept(localId: string): KeptScan | null {
  const kept = attempt(() => readJson(recordOf(localId)), undefined);
  // An older version of the app may have written it.
  return kept && typeof kept === "object" ? { ...NOTHING_SCANNED, ...kept, localId } : null;
}

const NOTHING_SCANNED = { createdAt: 0, finished: false, parts: {}, photos: [] };

/** All scans on this phone, newest first. */
export const keptScans = (): KeptScan[] =>
  attempt(() => foldersIn(ALL), [])
    .flatMap((localId) => readKept(localId) ?? [])
    .sort((a, b) => b.createdAt - a.createdAt);

/** Deletes a scan from this phone with all its files. */
export const forgetKept = (localId: string): void => change(() => deleteFolder(folderNameOf(localId)));

/** Adds a view, in place of an earlier one with its id. */
export const keepPhoto = (scan: KeptScan, photo: KeptScanPhoto): KeptScan =>
  saveKept({ ...scan, photos: [...scan.photos.filter(({ id }) => id !== photo.id), photo] });

/** Notes what the scanner has written in the end. */
export function keepFinished(scan: KeptScan, { files, seconds, area, roomPlan }: ScanResult): KeptScan {
  const written = Object.entries(files).filter(([, file]) => file);
  const parts = written.map(([part, file]) => [part, { file, bytes: attempt(() => sizeOnPhone(file), 0) }]);
  return saveKept({ ...scan, finished: true, seconds, area, roomPlan, parts: Object.fromEntries(parts) });
}

/** How many bytes a scan has, and how many of them aren't on the server yet. */
export function bytesLeft({ parts, photos }: KeptScan): { left: number; total: number } {
  const files = [...Object.values(parts), ...photos];
  const bytesOf = (some: typeof files) => sum(some.map(({ bytes = 0 }) => bytes));
  return { left: bytesOf(files.filter(({ done }) => !done)), total: bytesOf(files) };
}
