import type { LineAttributes } from "../../../src/records/lines";
import type { Product } from "../../../src/records/products";
import type { StepMaterial } from "../../../src/records/steps";

/** What a line takes from its product. */
export type Makes = Pick<
  LineAttributes,
  "width_mm" | "height_mm" | "sided" | "material" | "material_type_id" | "material_options"
>;

/** One step of how a product is made. */
export interface FlowStep {
  key: string;
  processId: string;
  materials: Omit<StepMaterial, "name">[];
  /** It is done on one item of a kit, on one part, or on both together; else on the line itself. */
  item?: string;
  part?: string;
  /** Further processes that can do it: whoever adds the product picks one. */
  machines?: string[];
  /** What else is asked: "sides", or an axis of its material. */
  asks?: string[];
}

export interface StoredFlow {
  makes?: Makes;
  /** What the choices change of that, by option and value. */
  choices?: Record<string, Record<string, Makes>>;
  /** What the lines of a kit take, by item. */
  items?: Record<string, Makes>;
  steps?: FlowStep[];
}

/** A product as it is kept. What only the server needs stands in its flow, so that copies have it, too. */
export interface StoredProduct extends Omit<Product, "flow" | "priceFrom" | "usedOn"> {
  flow?: StoredFlow;
  /** Goes up with each change of how it is made, so that lines made before it are known. */
  revision: number;
  /** How it was made before the last of them. */
  earlierFlow?: StoredFlow;
  archived?: boolean;
}
