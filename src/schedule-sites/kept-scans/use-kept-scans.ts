import { useEffect, useState } from "react";
import { type KeptScan, keptScans, onScansChange } from "./kept-scans";
import { sendAll } from "./send-scans";

/** The scans on this phone that a list shows, newest first. Whoever looks at any has them all sent. */
export function useKeptScans(isListed: (scan: KeptScan) => boolean): KeptScan[] {
  const [scans, setScans] = useState(keptScans);
  useEffect(() => onScansChange(() => setScans(keptScans())), []);
  const listed = scans.filter(isListed);
  const [hadAny] = useState(listed.length > 0);
  useEffect(() => {
    if (hadAny) sendAll();
  }, [hadAny]);
  return listed;
}
