import type { AiPrice } from "./ai-price";
import { num, str } from "./attributes";
import { type Entity, type EntityAttributes, type EntityDetail, linkedTo } from "./entities";
import type { LineHold } from "./line-holds";
import type { ProductMatch } from "./line-products";
import type { FlowAnswers, ProductVariant } from "./products";

/** Which sides of a line are printed, in the order offered. */
export const SIDED_WORDS = {
  single: "Single sided",
  double: "Double sided",
  none: "Not printed",
} as const;
export type Sided = keyof typeof SIDED_WORDS;

export const isSided = (value: unknown): value is Sided =>
  typeof value === "string" && Object.hasOwn(SIDED_WORDS, value);

/**
 * The attributes of a line that the app knows by name. Others stand beside them. Money is in dollars ex GST, and sizes are
 * in millimetres; numbers may come as text, so they are read with `num`.
 */
export interface LineAttributes extends EntityAttributes {
  /** The line's ID: its number on the quote and job sheet. */
  item_code?: string | number;
  quantity?: number;
  width_mm?: number;
  height_mm?: number;
  depth_mm?: number;
  /** Stands for a size that isn't a width and a height. */
  size_caption?: string;
  panel_count?: number;
  /** Its details: colours, fixings. */
  specification?: string;
  /** A key of `SIDED_WORDS`; missing is not said. */
  sided?: string;
  attach_method?: string;
  finish?: string;
  colour?: string;
  item_type?: string;

  /** The material in words; the four after it tell it exactly (see `MaterialPick`). */
  material?: string;
  material_key?: string;
  material_type_id?: string;
  material_options?: Record<string, string>;
  supplier_item_id?: string;
  /** While it is a list, the material is picked from the list alone. */
  route_materials?: unknown;

  unit_price?: number;
  line_total?: number;
  /** Dollars a square metre, when `basis` is "sqm". */
  rate?: number;
  basis?: string;
  /** A key of `PRICE_SOURCES`. */
  price_source?: string;
  price_note?: string;
  ai_price?: AiPrice;

  product_id?: string;
  from_product?: string;
  product_name?: string;
  /** The choices of the product: its options' keys and the keys of the values. */
  variant?: ProductVariant;
  variant_label?: string;
  product_revision?: unknown;
  /** What the server keeps of how the product went on: which item of a kit, which part, at whose price, on what size. */
  product_item?: string;
  product_part?: string;
  product_instance?: { priceVariantId?: string; measured?: string };
  /** The answers to the product's making questions, by step. */
  flow_answers?: FlowAnswers;
  product_match?: ProductMatch;
  /** The user leaves it without a product. */
  fill_skip?: boolean;

  /** The line's place in its job's order. */
  line_order?: number;
  /** The job's group that it stands under. */
  group_key?: string;
  hold?: LineHold;
  /** The note for the installers, which their link shows, too. */
  install_notes?: string;
  /** Notes for other roles, by the role's key. */
  notes_for?: Record<string, string>;
}

/** A line of a job, or a part of a line. A cancelled one has the stage "cancelled" and stays on its job. */
export interface LineItem extends Entity {
  kind: "item";
  attributes?: LineAttributes;
}

/** All that is said of a line. The server gives null for one that says nothing. */
export const lineAttributes = ({ attributes }: Pick<LineItem, "attributes">): LineAttributes => attributes ?? {};

/** The job that a line or part is on. */
export const jobIdOf = ({ related }: Pick<EntityDetail, "related">): string | undefined =>
  linkedTo(related, "belongs_to", "project")?._id;

/** A heading that gathers some of a job's lines. */
export interface ItemGroup {
  key: string;
  name: string;
  /** Shown in place of the name, where there is one. */
  path?: string;
}

/** Tells the lines among a job's items that are still on it. */
export const isLiveLine = (item: Entity): item is LineItem => item.kind === "item" && item.status !== "archived";

export const isCancelled = ({ stage }: Pick<Entity, "stage">): boolean => stage === "cancelled";

/** A line's ID, or nothing when it has none. */
export const lineCode = (attributes?: LineAttributes): string | undefined => str(attributes?.item_code)?.trim();

/** A number of a line, which may have been typed: a blank text is none. */
export const lineNumber = (value: unknown): number | undefined => num(str(value));

/** How many pieces are made: whatever isn't a number above 0 counts as one. */
export function pieces({ attributes }: Pick<LineItem, "attributes">): number {
  const quantity = attributes?.quantity;
  return typeof quantity === "number" && quantity > 0 ? quantity : 1;
}

/** Where a line's price came from, and the words after "Priced ". */
export const PRICE_SOURCES = {
  product: "from its product",
  material: "from its material",
  history: "from recent jobs",
  rate_card: "from the rate card",
  standard: "from the rate card",
  override: "at the customer's rate",
  typed_rate: "at a typed rate per m²",
  typed: "by hand",
  ai: "by AI prices",
  none: "",
} as const;
export type PriceSource = keyof typeof PRICE_SOURCES;

/** The sources after which a line's rate counts as its own. */
export const RATE_SOURCES: readonly string[] = [
  "rate_card",
  "standard",
  "override",
  "material",
  "history",
  "ai",
  "typed_rate",
] satisfies PriceSource[];

/** Words in a name that tell of work rather than of a thing that is made. */
const NOT_MADE = /\b(install|installation|delivery|freight|labour|labor|removal|bump in|bump out|hire)\b/i;

export const isWork = (name: string): boolean => NOT_MADE.test(name);
