import type { Instant } from "./time";

/** The papers of every job that print on a layout. */
export const LAID_OUT_PAPERS = ["job_sheet", "packing_list"] as const;
export type LaidOutPaper = (typeof LAID_OUT_PAPERS)[number];

export const PAPER_KIND_WORDS: Record<LaidOutPaper, string> = { job_sheet: "job sheet", packing_list: "packing list" };

/** A layout that the business has made; its paper alone for one of its own papers. */
export interface KeptLayout {
  id: string;
  name: string;
  /** Who changed it last. */
  updatedBy?: string;
}

/** What the server offers to start a layout from. */
export interface PaperStarter {
  key: string;
  name: string;
  /** A paper, "view" for a list on Progress, or anything else for a paper of the business's own. */
  kind: string;
  /** What it is, in a sentence. */
  says: string;
}

/** Every layout of the business, but for those of quotes and invoices. */
export interface PaperTemplates {
  papers: Record<LaidOutPaper, { name: string; inUse?: string; templates: KeptLayout[] }>;
  starters: PaperStarter[];
  /** Papers of its own. */
  own: KeptLayout[];
  /** Its own lists of the jobs being made. */
  views: KeptLayout[];
  /** Jobs with lines, to see a layout printed on. */
  jobs: { id: string; number?: number; name?: string }[];
}

/** A layout as it was before a change. */
export interface PaperVersion {
  at: Instant;
  by?: string;
  html: string;
}

export interface PaperTemplate {
  id: string;
  name: string;
  kind: LaidOutPaper | "own";
  html: string;
  /** Its paper prints on it. */
  inUse: boolean;
  /** The newest first. */
  versions: PaperVersion[];
}

/** What became of a change that was asked for in words. */
export interface LayoutSuggestion {
  changed: boolean;
  html: string;
  /** What has changed, or why nothing has. */
  summary: string;
}

/** A paper that the business has made up itself, for every job. */
export type OwnPaper = Pick<KeptLayout, "id" | "name">;
