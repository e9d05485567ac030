import type { MaterialAxis } from "../../../src/records/materials";
import type { StoredItem, StoredType } from "./rows";

/** The suppliers by short names; the last one is no company on file. */
export const SUPPLIERS = {
  film: { supplierId: "company-platefilm" },
  acrylics: { supplierId: "company-acrylics" },
  trade: { supplierName: "Botany Trade Plastics and Signage Sundries Pty Ltd" },
};

interface SampleItem extends Pick<StoredItem, "packQty" | "preferred" | "archived"> {
  from: keyof typeof SUPPLIERS;
  options?: Record<string, string>;
  /** Left out, nobody counts it. */
  stock?: number;
  /** For a square metre of sheets and rolls, else for one. */
  cost?: number;
  sell?: number;
}

export type SampleMaterial = Omit<StoredType, "_id" | "axes"> & {
  key: string;
  axes?: MaterialAxis[];
  items: SampleItem[];
};

export const thickness = (...values: string[]): MaterialAxis => ({
  key: "thickness",
  label: "Thickness",
  unit: "mm",
  values,
});
export const colour = (...values: string[]): MaterialAxis => ({ key: "colour", label: "Colour", values });
export const finish: MaterialAxis = { key: "finish", label: "Finish", values: ["Gloss", "Matt"], default: "Matt" };
