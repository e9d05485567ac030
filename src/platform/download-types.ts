export interface DownloadOptions {
  headers?: Record<string, string>;
  /** The total is below 1 as long as the server doesn't tell it. */
  onProgress: (bytes: number, total: number) => void;
  signal: AbortSignal;
}

/** A file that the app has fetched from the server, ready to be handed on. */
export interface FetchedFile {
  name: string;
  /** Where it lies. */
  address: string;
  /** Where other apps may read it. */
  contentAddress: string;
  /** The type that the browser shows it as. */
  shownAs?: string;
}
