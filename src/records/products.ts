import type { AsItCame } from "./as-it-came";

/** What the business makes again and again. Money is in dollars ex GST, and sizes are in millimetres. */
export interface Product {
  _id: string;
  name: string;
  /** What it is, for the quote. */
  description?: string | null;
  /** Of one; null when it depends on the choices, or isn't set. */
  price?: number | null;
  /** The lowest price of one, when it depends on the choices. */
  priceFrom?: number | null;
  /** What is chosen whenever it goes on a job. */
  options?: ProductOption[];
  /** What it is made of, unless it is a kit. */
  parts?: ProductPart[];
  /** With any, it is a kit: each of them becomes a line of its own. */
  items?: KitItem[];
  priceVariants?: PriceVariant[];
  /** Cheaper by the many. */
  volumeDiscounts?: VolumeDiscount[];
  flow?: ProductFlow;
  /** For everyone, and for some roles by their keys: put on the line each time. */
  note?: string;
  notesFor?: Record<string, string>;
  /** None at the top level. */
  folder?: string | null;
  /** How many jobs it is on. */
  usedOn?: number;
  /** The stored file of its picture. */
  thumbnailFileId?: string;
  /** Zovri made it from the business's jobs, and nobody has kept it yet. */
  suggested?: { why?: string };
  /** What a suggested one looks like; `by` names whose that is, when it isn't the business's own. */
  like?: { id: string; name: string; by?: string }[];
}

/** One choice: a size, the sides. Until somebody picks, it stands at its first value. */
export type ProductOption = AsItCame<{
  key: string;
  name: string;
  values?: OptionValue[];
}>;

export type OptionValue = AsItCame<{
  key: string;
  label: string;
  /** Of one, when this is chosen. */
  price?: number;
  /** What this adds to the price of one, or takes off. */
  price_delta?: number;
  /** What this changes on parts, by their keys; those of kit items, too. */
  parts?: Record<string, PartOverride>;
  /** Which items of a kit this leaves out, by their keys. */
  items?: Record<string, { included?: boolean }>;
}>;

/** Each member that is there stands for the part's own; `included: false` leaves the part out. */
type PartOverride = AsItCame<
  Pick<ProductPart, "quantity" | "width_mm" | "height_mm" | "material"> & {
    included?: boolean;
  }
>;

export type ProductPart = AsItCame<{
  key: string;
  name: string;
  /** How many in each. */
  quantity?: number;
  width_mm?: number;
  height_mm?: number;
  /** In words. */
  material?: string;
  price?: number;
  /** The key of the part whose size it takes. */
  same_size_as?: string;
  notes?: string;
  /** For everyone, and by role. */
  note?: string;
  notes_for?: Record<string, string>;
}>;

export type KitItem = AsItCame<{
  key: string;
  name: string;
  /** How many in one set. */
  quantity?: number;
  price?: number;
  parts?: ProductPart[];
  note?: string;
  notes_for?: Record<string, string>;
}>;

/** A price that some customers have for themselves. Without an amount, they pay the standard one. */
export interface PriceVariant {
  id: string;
  name: string;
  amount?: number;
  parties?: { id: string; name: string }[];
}

export type VolumeDiscount = AsItCame<{
  percent: number;
  /** How many pieces it takes. */
  from: number;
}>;

/** How it is made. The server alone knows more of it; it goes back as it came. */
export type ProductFlow = AsItCame<{
  steps?: object[];
}>;

/** The chosen values of a product's options, by the keys of both. */
export type ProductVariant = Record<string, string>;

/** What was answered about how it is made, by step. */
export type FlowAnswers = Record<string, StepAnswers>;

export interface StepAnswers {
  machine?: string;
  material_type_id?: string;
  sided?: string;
  /** Of the step's material, by axis. */
  options?: Record<string, string>;
}

/** One question about how it is made. */
export interface ProductQuestion {
  /** The key of the step that it is about. */
  step: string;
  /** "machine", "material" or "sides"; any other word asks for an axis of the step's material. */
  kind: string;
  axis?: string;
  label: string;
  choices: { value: string; label: string }[];
  /** Holds until somebody answers. */
  usual?: string;
}

export const isKit = ({ items }: Pick<Product, "items">): boolean => Boolean(items?.length);
