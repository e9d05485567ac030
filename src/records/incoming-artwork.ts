import type { Instant } from "./time";

/** Services that customers share files by. */
export type ShareService = "dropbox" | "google" | "box" | "wetransfer" | "onedrive";

/** A file of a customer's e-mail that may be a line's artwork, a zip of such files, or a link to some. */
export interface ArtworkSuggestion {
  /** Names it in every call. */
  key: string;
  kind: "file" | "zip" | "link";
  name: string;
  /** Where it lay in a zip or a folder, with its name. */
  path?: string;

  /** Of a file. */
  fileId?: string;
  mimeType?: string;
  /** Its picture: a path on the business's server, or an address anywhere. */
  thumbnailUrl?: string;

  /** Of a link. Whoever sent the mail may have written anything here. */
  url?: string;
  service?: ShareService;
  /** It leads to a folder. */
  folder?: boolean;

  /** The line or part that it looks like. */
  itemId?: string;
  /** The line that this part belongs to. */
  lineId?: string;
  itemLabel?: string;
  /** What tells: the assistant has read the mail, the file's name holds the line's code, or the line's name. */
  why?: "assistant" | "code" | "name";
  /** It is a newer version of this file on the line. */
  replaces?: { version?: number; name?: string; addedAt?: Instant };

  canUse?: boolean;
  /** There is no other line that it could be for. */
  sure?: boolean;
  from?: { name?: string; email?: string; subject?: string };
  receivedAt?: Instant;
}

/** What came in for a job and is on no line yet. */
export interface IncomingArtwork {
  suggestions?: ArtworkSuggestion[];
  /** This person hasn't been told yet that WeTransfer writes to the sender. */
  warnWeTransfer?: boolean;
}

export interface UseSummary {
  used?: { name: string; newVersion?: boolean }[];
  /** How many files came out of zips; each is offered for its line. */
  broughtIn?: number;
  failed?: { name: string; why: string }[];
}

/** A file that was put on the one line that it clearly matches. */
export interface PlacedFile {
  name: string;
  itemCode?: string;
  itemName?: string;
  /** The file as it is on the line: taken off there, what came in is offered again. */
  fileId?: string;
}

export interface MatchResult {
  placed?: PlacedFile[];
  /** How many still wait. */
  left?: number;
}

export interface LinkDownload {
  name: string;
  zip?: boolean;
  /** How many files of the zip are offered for lines. */
  opened?: number;
}
