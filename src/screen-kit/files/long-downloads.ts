import { sharedValue, useShared } from "@/platform/shared-value";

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

const shown = sharedValue<readonly LongDownload[]>([]);
let lastKey = 0;

export const useLongDownloads = () => useShared(shown);

/** Shows a download once it has taken a moment, until `end`. */
export function showWhenLong(name: string, stop: () => void) {
  lastKey += 1;
  let download: LongDownload = { key: lastKey, name, bytes: 0, total: 0, stop };
  const moment = setTimeout(() => shown.set([...shown.get(), download]), A_MOMENT);
  const isShown = () => shown.get().includes(download);
  return {
    onProgress(bytes: number, total: number): void {
      const further = { ...download, bytes, total };
      if (isShown()) shown.set(shown.get().map((one) => (one === download ? further : one)));
      download = further;
    },
    end(): void {
      clearTimeout(moment);
      if (isShown()) shown.set(shown.get().filter((one) => one !== download));
    },
  };
}
