import type { FileRole } from "./file-roles";

/** What the server asks about a file of several pages on a line. */
export interface PagesHint {
  /** "make_parts": each page could be a part. Otherwise the pages and the line's parts don't match. */
  kind: "make_parts" | "mismatch";
  fileId: string;
  fileName: string;
  pages: number;
  /** How many parts the line has. */
  parts: number;
  /** The pages could be fronts and backs. */
  doubleSided?: boolean;
}

/** How the pages of double-sided parts follow each other. */
export type PagesOrder = "front_back" | "fronts_then_backs";

/** The parts that the server would make from a file's pages. */
export interface PagesPlan {
  fileName: string;
  pages: number;
  parts: PlannedPart[];
}

export interface PlannedPart {
  page: number;
  back?: number;
  code?: string;
  name: string;
  width_mm?: number;
  height_mm?: number;
}

/** A part to be made from one page, or from the page of its front and that of its back. */
export interface PagePiece {
  pages: [front: number] | [front: number, back: number];
  name: string;
  quantity: number;
}

/** What one page of a file is. A page may be several things; one that is none isn't used. */
export interface PageSlot {
  page: number;
  /** Left out for the whole line. */
  part?: string;
  /** "a" is the front, "b" the back. */
  side?: string;
  copy?: number;
}

/** What the customer said of one page. */
export interface PageAnswer {
  approved?: boolean;
  changes?: boolean;
  note?: string;
}

/** A file of several pages on a line. */
export interface PagedFile {
  fileId: string;
  name: string;
  role: FileRole;
  pages: number;
  slots: PageSlot[];
  /** Ways in which all its pages can be set at once. */
  presets: { key: string; label: string }[];
  /** Somebody has said what the pages are; else it follows from how many there are. */
  said?: boolean;
  /** The whole file is. */
  approved?: boolean;
  /** By the page's number. */
  answers: Record<string, PageAnswer>;
}

/** What each page of a line's files is. */
export interface PageMap {
  lineId: string;
  files: PagedFile[];
  parts: { id: string; name: string }[];
  /** Both sides are printed. */
  double?: boolean;
  quantity?: number;
}

/** The pages of a file, or pieces of a line, by their numbers: 1, 2, 3 and so on. */
export const upTo = (count: number): number[] => Array.from({ length: count }, (_, index) => index + 1);
