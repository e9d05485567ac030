import { useEffect, useState } from "react";
import { isKeptHere, onScansChange, readKept } from "./kept-scans";

/**
 * A scan by its id on this phone or on the server: what lies here of it, and the server's id. That stays known when all
 * of the scan has gone up and nothing is left here.
 */
export function useKeptScan(id: string) {
  const [kept, setKept] = useState(() => readKept(id));
  const [scanId, setScanId] = useState(isKeptHere(id) ? undefined : id);
  useEffect(() => onScansChange(() => setKept(readKept(id))), [id]);
  if (kept?.scanId && kept.scanId !== scanId) setScanId(kept.scanId);
  return { kept, scanId };
}
