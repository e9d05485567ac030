import { deleteJson, readJson, writeJson } from "@/platform/json-file";
import type { LocationPoint, SharingSchedule } from "@/records/location";
import type { Instant } from "@/records/time";

const FILE = "share-location.json";

/** What the phone keeps while it shares its location; without it, sharing is off. */
export interface KeptSharing {
  on: true;
  /** Names this phone to the server, from one start to the next stop. */
  deviceId: string;
  /** Points that the server hasn't got yet, oldest first. */
  queue: LocationPoint[];
  /** The newest point that the keep rules let through. */
  lastKept?: LocationPoint;
  schedule?: SharingSchedule;
  scheduleAt?: Instant;
  /** What the standing notice of the running updates says. */
  notice?: string;
}

export function keptSharing(): KeptSharing | undefined {
  const kept = readJson(FILE) as Partial<KeptSharing> | undefined;
  if (kept?.on !== true || !kept.deviceId) return undefined;
  return { ...kept, on: true, deviceId: kept.deviceId, queue: Array.isArray(kept.queue) ? kept.queue : [] };
}

export const isKept = (deviceId: string): boolean => keptSharing()?.deviceId === deviceId;

/** Fails when the phone can't keep it. */
export const keepNewSharing = (sharing: KeptSharing): void => writeJson(FILE, sharing);

/** Changes sharing under that id. Once it has been stopped, or started anew under another, nothing changes. */
export function changeSharing(deviceId: string, changes: Partial<KeptSharing>): void {
  const kept = keptSharing();
  if (kept?.deviceId !== deviceId) return;
  try {
    writeJson(FILE, { ...kept, ...changes });
  } catch {
    // On a full phone sharing goes on, and the next change tries again.
  }
}

/** Deleting needs no room, so a full phone can stop sharing, too. */
export function forgetSharing(): void {
  try {
    deleteJson(FILE);
  } catch {
    // Nothing more can be done; the next reading, or the app's next return, finds out from the server.
  }
}
