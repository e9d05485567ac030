import { keptScans } from "./kept-scans";

/** How far a scan is on its way to the server, in bytes. */
export interface ScanSending {
  sending: boolean;
  sent: number;
  total: number;
  problem?: string;
}

const nothingSent = Promise.resolve();

/**
 * Ends with the sending of a scan. What takes scans up to the server comes with a phone's room scanner; this one has
 * none, so what lies on it stays as it is.
 */
export const send = (_localId: string): Promise<void> => nothingSent;

export const sendingOf = (_localId: string): ScanSending | undefined => undefined;

/** Sends every scan on this phone, one after the other. */
export async function sendAll(): Promise<void> {
  for (const { localId } of keptScans()) await send(localId);
}
