import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { ScanPlace } from "@/records/venue-scans";
import { readKept, saveKept } from "../kept-scans/kept-scans";

/** A scan that has been made: its id on the server, on this phone, or both. */
export type MadeScan = { scanId?: string; localId?: string };

/** Puts a scan at a venue. Until the server knows of the scan, that stays on this phone. */
export async function putScan({ scanId, localId = "" }: MadeScan, place: ScanPlace): Promise<void> {
  const onServer = scanId ?? readKept(localId)?.scanId;
  if (onServer) await putOnServer(onServer, place);
  // Read only now: more of the scan may have gone up meanwhile.
  const kept = readKept(localId);
  if (kept) saveKept({ ...kept, zoneId: undefined, zoneName: undefined, ...place });
  else if (!onServer) throw new Error("This scan isn't on the phone any more.");
}

const putOnServer = (scanId: string, { venueId, zoneId, zoneName }: ScanPlace) =>
  save("venueScans:update", { scanId, venueId, zoneId: zoneId ?? null }).catch(
    didItLand("venueScans:get", { scanId }, (scan) => scan.venueId === venueId && scan.zoneName === zoneName),
  );
