export interface Transfer {
  contentType?: string;
  onProgress?: (bytesSent: number) => void;
  signal?: AbortSignal;
}

/** A part of a file. */
export interface Piece {
  from: number;
  bytes: number;
}
