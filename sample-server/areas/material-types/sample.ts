import { choiceName } from "../../../src/records/material-picks";
import type { MaterialAxis, MaterialType } from "../../../src/records/materials";
import type { StoredItem, StoredType } from "./rows";

/** The suppliers by short names; the last one is no company on file. */
const SUPPLIERS = {
  film: { supplierId: "company-platefilm", supplierName: "Plate & Film Supplies" },
  acrylics: { supplierId: "company-acrylics", supplierName: "Southern Acrylics" },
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

type Sample = Omit<StoredType, "_id" | "axes"> & { key: string; axes?: MaterialAxis[]; items: SampleItem[] };

const thickness = (...values: string[]): MaterialAxis => ({ key: "thickness", label: "Thickness", unit: "mm", values });
const colour = (...values: string[]): MaterialAxis => ({ key: "colour", label: "Colour", values });
const finish: MaterialAxis = { key: "finish", label: "Finish", values: ["Gloss", "Matt"], default: "Matt" };
const sheet: MaterialAxis = { key: "size", label: "Sheet size", values: ["2440 × 1220", "3050 × 1500"] };
const roll: MaterialAxis = { key: "width", label: "Roll width", unit: "mm", values: ["1370", "1520"] };

const [SMALL, LARGE] = ["2440 × 1220", "3050 × 1500"];

const MATERIALS: Sample[] = [
  {
    key: "acm",
    name: "ACM",
    basis: "sheet",
    category: "Boards",
    customerName: "Aluminium composite panel",
    customerOptions: ["thickness", "colour"],
    notes: "Fold it on the router, never by hand.",
    axes: [thickness("3", "4"), colour("White", "Black", "Brushed"), sheet],
    names: [{ name: "Alu panel, white", options: { thickness: "3", colour: "White" } }],
    items: [
      { from: "film", options: { thickness: "3", colour: "White", size: SMALL }, stock: 14, cost: 22, sell: 150 },
      { from: "film", options: { thickness: "3", colour: "White", size: LARGE }, stock: 3, cost: 24, sell: 155 },
      { from: "trade", options: { thickness: "4", colour: "Black", size: SMALL }, stock: 0, cost: 30, sell: 190 },
    ],
  },
  {
    key: "corflute",
    name: "Corflute",
    basis: "sheet",
    category: "Boards",
    customerName: "Corrugated plastic",
    axes: [thickness("3", "5"), sheet],
    items: [
      { from: "trade", options: { thickness: "5", size: SMALL }, stock: 62, cost: 5, sell: 40, preferred: true },
      { from: "film", options: { thickness: "3", size: SMALL }, stock: 8, cost: 4, sell: 30 },
    ],
  },
  {
    key: "foam-pvc",
    name: "Foam PVC",
    basis: "sheet",
    category: "Boards",
    axes: [thickness("3", "5", "10"), sheet],
    items: [
      { from: "trade", options: { thickness: "3", size: SMALL }, stock: 11, cost: 12, sell: 60 },
      { from: "trade", options: { thickness: "5", size: SMALL }, stock: 6, cost: 17, sell: 80, preferred: true },
      { from: "acrylics", options: { thickness: "10", size: SMALL }, stock: 0, cost: 31, sell: 140 },
    ],
  },
  {
    key: "foamboard",
    name: "Foamboard",
    basis: "sheet",
    category: "Boards",
    axes: [thickness("5", "10"), sheet],
    names: [{ name: "Kappa board", options: { thickness: "5" } }],
    items: [
      { from: "film", options: { thickness: "5", size: SMALL }, stock: 20, cost: 8, sell: 50 },
      { from: "film", options: { thickness: "10", size: SMALL }, stock: 4, cost: 13, sell: 70 },
    ],
  },
  {
    key: "honeycomb",
    name: "Honeycomb display board for freestanding walls and counters",
    basis: "sheet",
    category: "Boards",
    axes: [thickness("10", "16"), sheet],
    items: [
      { from: "film", options: { thickness: "16", size: SMALL }, stock: 2.5, cost: 26, sell: 130, preferred: true },
      { from: "trade", options: { thickness: "10", size: SMALL }, stock: 1.25, cost: 19, sell: 100 },
    ],
  },
  {
    key: "acrylic",
    name: "Acrylic",
    basis: "sheet",
    category: "Acrylic",
    axes: [thickness("3", "6", "10", "20"), colour("Clear", "Opal", "Black"), sheet],
    items: [
      { from: "acrylics", options: { thickness: "10", colour: "Opal", size: SMALL }, stock: 2, cost: 95, sell: 250 },
      { from: "acrylics", options: { thickness: "20", colour: "Black", size: SMALL }, stock: 1, cost: 190, sell: 500 },
      { from: "trade", options: { thickness: "3", colour: "Clear", size: SMALL }, stock: 7, cost: 34, sell: 120 },
    ],
  },
  {
    key: "polycarbonate",
    name: "Polycarbonate",
    basis: "sheet",
    category: "Acrylic",
    axes: [thickness("3", "5"), colour("Clear", "Opal"), sheet],
    items: [
      { from: "acrylics", options: { thickness: "3", colour: "Clear", size: SMALL }, stock: 0, cost: 45, sell: 130 },
      { from: "trade", options: { thickness: "5", colour: "Opal", size: SMALL }, cost: 60, sell: 170 },
    ],
  },
  {
    key: "aluminium",
    name: "Aluminium sheet",
    basis: "sheet",
    category: "Metal and timber",
    axes: [thickness("1.6", "3"), sheet],
    items: [
      { from: "trade", options: { thickness: "1.6", size: SMALL }, stock: 9, cost: 28, sell: 110 },
      { from: "film", options: { thickness: "3", size: SMALL }, stock: 3, cost: 48, sell: 180 },
    ],
  },
  {
    key: "plywood",
    name: "Plywood",
    basis: "sheet",
    category: "Metal and timber",
    axes: [thickness("12", "18"), sheet],
    items: [
      { from: "trade", options: { thickness: "12", size: SMALL }, stock: 5, cost: 21, sell: 70 },
      { from: "trade", options: { thickness: "18", size: SMALL }, stock: 0, cost: 29, sell: 95 },
    ],
  },
  {
    key: "cast-vinyl",
    name: "Cast vinyl",
    basis: "roll",
    category: "Vinyls",
    notes: "For vans and curves. Seven years outside.",
    axes: [finish, roll],
    items: [
      { from: "film", options: { finish: "Gloss", width: "1370" }, stock: 2, cost: 15, sell: 80 },
      { from: "film", options: { finish: "Matt", width: "1370" }, stock: 1, cost: 15, sell: 80 },
      { from: "trade", options: { finish: "Gloss", width: "1520" }, stock: 0, cost: 14, sell: 75 },
    ],
  },
  {
    key: "clear-vinyl",
    name: "Clear vinyl",
    basis: "roll",
    category: "Vinyls",
    axes: [roll],
    items: [
      { from: "film", options: { width: "1370" }, stock: 3, cost: 9, sell: 60 },
      { from: "trade", options: { width: "1520" }, stock: 1, cost: 10, sell: 65 },
    ],
  },
  {
    key: "frosted-vinyl",
    name: "Frosted vinyl",
    basis: "roll",
    category: "Vinyls",
    customerName: "Frosted glass film",
    axes: [roll],
    names: [{ name: "Etched glass" }, { name: "Privacy film", options: { width: "1520" } }],
    items: [
      { from: "film", options: { width: "1520" }, stock: 1.5, cost: 12, sell: 50 },
      { from: "trade", options: { width: "1370" }, stock: 0, cost: 11, sell: 50 },
    ],
  },
  {
    key: "wall-vinyl",
    name: "Wall vinyl",
    basis: "roll",
    category: "Vinyls",
    axes: [roll],
    items: [
      { from: "film", options: { width: "1370" }, stock: 4, cost: 10, sell: 45 },
      { from: "trade", options: { width: "1520" }, stock: 2, cost: 11, sell: 48 },
    ],
  },
  {
    key: "removable-vinyl",
    name: "Removable vinyl",
    basis: "roll",
    category: "Vinyls",
    axes: [roll],
    items: [
      { from: "film", options: { width: "1370" }, stock: 5, cost: 8, sell: 45 },
      { from: "trade", options: { width: "1520" }, stock: 0, cost: 8, sell: 45 },
    ],
  },
  {
    key: "one-way",
    name: "One-way vision film",
    basis: "roll",
    category: "Vinyls",
    axes: [roll],
    items: [
      { from: "film", options: { width: "1370" }, stock: 1, cost: 16, sell: 70 },
      { from: "trade", options: { width: "1520" }, cost: 17, sell: 72 },
    ],
  },
  {
    key: "reflective",
    name: "Reflective vinyl",
    basis: "roll",
    category: "Vinyls",
    axes: [colour("White", "Yellow"), roll],
    items: [
      { from: "film", options: { colour: "White", width: "1370" }, stock: 0, cost: 38, sell: 120 },
      { from: "trade", options: { colour: "Yellow", width: "1370" }, stock: 1, cost: 38, sell: 120 },
    ],
  },
  {
    key: "laminate",
    name: "Laminate film",
    basis: "roll",
    category: "Vinyls",
    axes: [finish, roll],
    items: [
      { from: "film", options: { finish: "Matt", width: "1370" }, stock: 3, cost: 5, sell: 20 },
      { from: "film", options: { finish: "Gloss", width: "1370" }, stock: 2, cost: 5, sell: 20 },
    ],
  },
  {
    key: "banner",
    name: "Banner PVC",
    basis: "roll",
    category: "Fabrics",
    customerName: "Banner vinyl, 510 gsm",
    axes: [{ ...roll, values: ["1600", "3200"] }],
    items: [
      { from: "trade", options: { width: "1600" }, stock: 6, cost: 5, sell: 30 },
      { from: "trade", options: { width: "3200" }, stock: 2, cost: 5, sell: 30 },
    ],
  },
  {
    key: "mesh",
    name: "Banner mesh",
    basis: "roll",
    category: "Fabrics",
    axes: [{ ...roll, values: ["1600", "3200"] }],
    items: [
      { from: "trade", options: { width: "1600" }, stock: 0, cost: 4, sell: 20 },
      { from: "film", options: { width: "3200" }, stock: 3, cost: 4, sell: 20 },
    ],
  },
  {
    key: "flag-fabric",
    name: "Flag fabric",
    basis: "roll",
    category: "Fabrics",
    axes: [roll],
    items: [
      { from: "trade", options: { width: "1520" }, stock: 1, cost: 7, sell: 45 },
      { from: "film", options: { width: "1370" }, stock: 0, cost: 8, sell: 45 },
    ],
  },
  {
    key: "a-frame",
    name: "A-frame stand",
    basis: "each",
    category: "Stands",
    items: [
      { from: "trade", stock: 9, cost: 48, sell: 120, preferred: true },
      { from: "film", stock: 0, cost: 55, sell: 130 },
    ],
  },
  {
    key: "banner-stand",
    name: "Banner stand",
    basis: "each",
    category: "Stands",
    items: [
      { from: "trade", stock: 4, cost: 39, sell: 100 },
      { from: "film", stock: 2, cost: 45, sell: 110 },
    ],
  },
  {
    key: "led",
    name: "LED module",
    basis: "each",
    category: "Lights",
    axes: [colour("Warm white", "Cool white")],
    items: [
      { from: "trade", options: { colour: "Warm white" }, stock: 0, cost: 1.2, sell: 4, packQty: 50 },
      { from: "trade", options: { colour: "Cool white" }, stock: 180, cost: 1.2, sell: 4, packQty: 50 },
    ],
  },
  {
    key: "standoff",
    name: "Standoff",
    basis: "each",
    category: "Fixings",
    axes: [colour("Silver", "Brass")],
    items: [
      { from: "acrylics", options: { colour: "Silver" }, stock: 64, cost: 2, sell: 6, packQty: "4 in a bag" },
      { from: "acrylics", options: { colour: "Brass" }, stock: 12, cost: 3, sell: 8, archived: true },
    ],
  },
  {
    key: "neon",
    name: "Glass neon",
    basis: "each",
    category: "Lights",
    notes: "Nobody bends it any more.",
    archived: true,
    items: [{ from: "acrylics", cost: 210 }],
  },
];

const typeId = (key: string) => `material-${key}`;

export const sampleTypes = (): StoredType[] =>
  MATERIALS.map(({ key, axes = [], items: _items, ...type }) => ({ ...type, _id: typeId(key), axes }));

/** What a sample line or product made of this has to say of it. */
export function madeOf(key: string, options: Record<string, string> = {}) {
  const type = sampleTypes().find(({ _id }) => _id === typeId(key));
  if (!type) throw new Error(`There is no sample material "${key}".`);
  return { material: choiceName(type, options), material_type_id: type._id, material_options: options };
}

/** For prices that are worked out before there are any tables. */
export const sampleMaterials = (): MaterialType[] =>
  sampleTypes().map((type) => ({ ...type, items: sampleItems().filter((item) => item.typeId === type._id) }));

export const sampleItems = (): StoredItem[] =>
  MATERIALS.flatMap(({ key, name, basis, items }, place) =>
    items.map(({ from, options, stock, cost, sell, ...item }, n) => ({
      _id: `item-${key}-${n + 1}`,
      typeId: typeId(key),
      description: [name, ...Object.values(options ?? {})].join(" ").toUpperCase(),
      ...SUPPLIERS[from],
      code: `${from.slice(0, 2).toUpperCase()}-${4100 + place * 10 + n}`,
      unit: basis,
      stockNumber: `${place + 1}.${n + 1}`,
      stockOnHand: stock ?? null,
      [basis === "each" ? "costEach" : "costSqm"]: cost,
      sellPrice: sell,
      options,
      ...item,
    })),
  );
