import { inDigits } from "@/words/counted";
import { sum } from "@/words/sum";
/** How a material is bought, in the order offered. */
export const MATERIAL_BASES = { sheet: "By the sheet", roll: "Off the roll", each: "Each" } as const;
export type MaterialBasis = keyof typeof MATERIAL_BASES;

/** One way in which the variants of a material differ: its thickness, its colour, its size. */
export interface MaterialAxis {
  key: string;
  label: string;
  /** Stands behind a value that is a plain number. */
  unit?: string;
  values: string[];
  default?: string;
}

/** What one supplier sells as a material. Money is in dollars ex GST, for those who may see prices. */
export interface SupplierItem {
  _id: string;
  /** As the supplier's invoice names it. */
  description: string;
  supplierId?: string;
  supplierName?: string;
  code?: string;
  unit?: string;
  packQty?: string | number;
  /** The business's own number for it. */
  stockNumber?: string | null;
  /** Null when nobody counts it. */
  stockOnHand?: number | null;
  costEach?: number;
  costSqm?: number;
  sellPrice?: number;
  notes?: string;
  /** Which variant of the material it is, by axis. */
  options?: Record<string, string>;
  /** The one that a choice starts from. */
  preferred?: boolean;
  archived?: boolean;
}

/** A material as the business names it. */
export interface MaterialType {
  _id: string;
  name: string;
  basis: MaterialBasis;
  category?: string;
  /** What customers read; missing, they read the name. */
  customerName?: string;
  /** The axes said in front of the customer's name. */
  customerOptions?: string[];
  notes?: string;
  axes: MaterialAxis[];
  /** Other names that it is known by, each with a variant. */
  names?: { name: string; options?: Record<string, string> }[];
  items: SupplierItem[];
  /** Hidden from choices; lines that use it still name it. */
  archived?: boolean;
}

/** A common material, offered while the business has set up none of its own. */
export interface CatalogueMaterial {
  key: string;
  name: string;
  nickname?: string;
  family?: string;
}

/** What all supplier items have in stock; nothing when nobody counts them. */
export function onHandWords(items: readonly SupplierItem[]): string | undefined {
  const counts = items.flatMap(({ archived, stockOnHand }) => (archived || stockOnHand == null ? [] : stockOnHand));
  if (!counts.length) return undefined;
  const onHand = inDigits(sum(counts), 2);
  return onHand === "0" ? "None on hand" : `${onHand} on hand`;
}
