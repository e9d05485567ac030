import type { FlowAnswers, ProductVariant } from "./products";

/** Where a guessed choice came from. */
export const CHOICE_FROM_WORDS = {
  line: "as the line is now",
  size: "from its size",
  sides: "from its sides",
  words: "from its name",
  ai: "Zovri's guess",
  last: "as last time",
} as const;
export type ChoiceFrom = keyof typeof CHOICE_FROM_WORDS;

/** What the server thinks that a line is. */
export interface LineProductGuess {
  lineId: string;
  /** Nothing when no product fits, or when the product was given. */
  product?: { id: string; kit?: boolean };
  choice: ProductVariant;
  /** By option. */
  from: Record<string, ChoiceFrom>;
  answers?: FlowAnswers;
  /** The line's own size, when it is none of the product's. */
  sizeDiffers?: { width_mm: number; height_mm: number };
  sure?: boolean;
}

/** The server's own guess, kept on a line that has no product. */
export interface ProductMatch {
  productId?: string;
  /** What the line was called then; under another name the guess no longer counts. */
  name?: string;
  sure?: boolean;
  /** There is no product for it. */
  none?: boolean;
}

/** What putting a product on a line would change. */
export interface ApplyPreview {
  /** The names of its steps. */
  steps: { now: string[]; then: string[] };
  parts: { coming: string[]; going: string[] };
  /** What is set on the line and goes, in words. */
  lost: string[];
  /** Its steps come from the product. */
  byChart: boolean;
}

/** A part whose approved proof no longer fits. */
export interface ResizedPart {
  part: string;
  /** In words. */
  from: string;
  to: string;
}

/** A line with the product that it is to be. */
export interface LineToApply {
  lineId: string;
  productId: string;
  variant: ProductVariant;
  answers?: FlowAnswers;
}

export interface AppliedLines {
  /** The lines that are their product now. */
  done: string[];
  failed: { name: string; problem: string }[];
  resized: ResizedPart[];
}

/** What has changed on a line's product since the line was made from it, in words. */
export interface ProductChanges {
  changes: { what: string; now: string; product: string }[];
  /** What was set on the line itself, and stays. */
  kept: string[];
}

/** How a line differs from the product that it is made from. */
export interface ProductDifference {
  key: string;
  what: string;
  summary: string;
  hint?: string;
  /** Chosen from the start. */
  ticked: boolean;
  /** It makes the line differ; the others only could go along. */
  counts: boolean;
}

/** What saving a line back to its product would do. */
export interface SaveToProductPreview {
  lineId: string;
  lineName: string;
  productName: string;
  /** The product has changed since the line was made from it. */
  behind: boolean;
  maySave: boolean;
  differences: ProductDifference[];
  /** Other lines that are made from it and aren't finished. */
  open: { name: string; sameJob: boolean; jobName: string }[];
  /** How many others are on jobs whose quote has gone out. */
  settled: number;
}

/** What saving a line back to its product has done. */
export interface SaveToProductResult {
  productName: string;
  /** In words. */
  saved: string[];
  /** How many other lines took the change, and which couldn't. */
  updated: number;
  failed: { name: string }[];
}

/** A price that was typed on a line and could become its product's. Money is in dollars ex GST. */
export interface PriceForProduct {
  newPrice: number;
  productName: string;
  choiceLabel?: string;
  productPrice?: number;
  /** The other lines of the job that are priced from the product. */
  others: { id: string; name: string }[];
}

/** What a product made from a line would keep of it. */
export interface ProductFromLine {
  lineId: string;
  lineName: string;
  /** Offered for the product. */
  name: string;
  /** There is a product of that name already. */
  nameTaken: boolean;
  size?: string;
  sides?: string;
  material?: string;
  parts: { name: string; size?: string; steps: string[] }[];
  steps: string[];
  description?: string;
  /** Of one, in dollars ex GST. */
  price?: number;
  /** What the line is now. */
  current?: { name: string };
  /** Other lines of the job that could be the same product. */
  others: { id: string; name: string; quantity: number; size?: string }[];
  mayMake: boolean;
}

export interface MadeFromLine {
  productId: string;
  productName: string;
  /** The lines that are this product now. */
  linkedIds: string[];
  failed: { name: string }[];
}
