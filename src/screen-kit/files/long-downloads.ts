import { useSyncExternalStore } from "react";

/** A download that goes on for longer than a moment, as the user sees it. */
export interface LongDownload {
  key: number;
  name: string;
  bytes: number;
  /** Below 1 as long as the server doesn't tell it. */
  total: number;
  stop: () => void;
}

/** What ends sooner comes and goes unseen. */
const A_MOMENT = 700;

let shown: readonly LongDownload[] = [];
let lastKey = 0;
const listeners = new Set<() => void>();

function show(next: readonly LongDownload[]): void {
  shown = next;
  for (const listener of listeners) listener();
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

export const useLongDownloads = (): readonly LongDownload[] => useSyncExternalStore(subscribe, () => shown);

/** Shows a download once it has taken a moment, until `end`. */
export function showWhenLong(name: string, stop: () => void) {
  lastKey += 1;
  let download: LongDownload = { key: lastKey, name, bytes: 0, total: 0, stop };
  const moment = setTimeout(() => show([...shown, download]), A_MOMENT);
  return {
    onProgress(bytes: number, total: number): void {
      const further = { ...download, bytes, total };
      if (shown.includes(download)) show(shown.map((one) => (one === download ? further : one)));
      download = further;
    },
    end(): void {
      clearTimeout(moment);
      if (shown.includes(download)) show(shown.filter((one) => one !== download));
    },
  };
}
