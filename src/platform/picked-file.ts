/** A photo or file that the user picked, as it lies on the phone. */
export interface PickedFile {
  uri: string;
  fileName?: string;
  /** In bytes. */
  fileSize?: number;
  mimeType?: string;
  /** A photo as its camera has made it. It is packed just before it goes up. */
  isWhole?: boolean;
  /** When the camera took it, in a camera's words: "2026:12:25 09:30:00". */
  taken?: string;
  /** In pixels; 0 for what isn't a picture. */
  width: number;
  height: number;
  /** What the camera wrote into a photo. */
  exif?: Record<string, unknown>;
}

/** What the user has picked, as far as the phone has handed it over. */
export interface Picked {
  files: PickedFile[];
  /** What went wrong where that isn't all of it. */
  problem?: unknown;
}

/** As a form sends it: with a name and a type in any case. */
export type FormFile = Required<Pick<PickedFile, "uri" | "fileName" | "mimeType">>;
