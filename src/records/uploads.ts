import type { Instant } from "./time";

/** Where the server wants a new file. */
export interface UploadIntent {
  fileId: string;
  /** Says which bytes are meant when the file is committed. */
  key: string;
  /** Takes the whole file at once. */
  url: string;
  /** There when the file goes up in pieces instead. */
  pieces?: { token: string; pieceBytes: number };
}

/** Where a photo was taken, and which way the camera looked. */
export interface PhotoCapture {
  at?: Instant;
  lat?: number;
  lng?: number;
  /** In metres. */
  accuracy?: number;
  altitude?: number;
  /** Degrees clockwise from north. */
  heading?: number;
  /** The lens, as its focal length on 35 mm film. */
  focal35?: number;
  /** The phone's own reading, or what stood in the picture. */
  from: "phone" | "exif";
}

/** A file sent in a chat with the assistant. */
export interface ChatFile {
  fileId: string;
  name: string;
  url: string;
  mimeType: string;
}
