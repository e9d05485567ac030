import type { PagesHint } from "./artwork-pages";
import type { FileRole } from "./file-roles";
import type { StoredFile } from "./files";
import type { Instant } from "./time";

/** The server's doubt about whether a file is on the right line. */
export interface FileCheck {
  fileId: string;
  fileName: string;
  /** The line or part that it is on, in words. */
  itemId: string;
  itemLabel: string;
  /** What it doubts. */
  words: string;
  /** Where the file may belong; the words read "04 · Window vinyl". */
  suggestedId?: string;
  suggestedLabel?: string;
  /** The same file is there already. */
  sameFileThere?: boolean;
}

/** What the customer said of a proof, or of one of its pages; nothing while they haven't. */
export interface ProofAnswer {
  approvedAt?: Instant;
  changesRequestedAt?: Instant;
}

/** The customer's artwork on a line or part, or a print file: the proof that the customer approves. */
export interface ArtworkFile extends StoredFile, ProofAnswer {
  side?: string;
  version?: number;
  preview?: StoredFile["preview"] & { pages?: number };
  /** What they want changed, in their words. */
  approvalNote?: string;
  check?: FileCheck;
}

/** One page of a file of the whole line that is a part's. */
export interface LinePage extends ProofAnswer {
  fileId: string;
  /** Counted from 1. */
  page: number;
  role: FileRole;
  /** The file's. */
  name: string;
  copy?: number;
  /** "a" is the front; any other is the back. */
  side?: string;
}

export interface FilesOfOne {
  sourceArtwork?: ArtworkFile[];
  printFiles?: ArtworkFile[];
}

export interface PartFiles extends FilesOfOne {
  id: string;
  name?: string;
  linePages?: LinePage[];
}

/** What the lines of a job have on them. */
export interface JobArtwork {
  items: LineFiles[];
}

/** What a line has on it, and each of its parts. */
export interface LineFiles extends FilesOfOne {
  itemId: string;
  /** Its ID on the quote. */
  code?: string;
  name?: string;
  parts?: PartFiles[];
  pagesHint?: PagesHint;
  /** Nothing gets printed for it. */
  noArtwork?: boolean;
}
