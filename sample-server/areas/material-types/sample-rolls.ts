/*
 * Sample stock sold off the roll: vinyls and fabrics, each with its axes of choice and the
 * supplier items that fill some of the combinations. The sample tables join these entries after
 * the sheets, and the place in that joined list goes into stock numbers and supplier codes. Cast
 * vinyl follows nine sheet materials, so it has index 9 and its first item gets stock number 10.1
 * and code FI-4190. A new entry in the middle therefore renumbers what comes after it, the pieces
 * included. Item ids depend on the material's key and the item's place in its own list instead.
 */
import type { MaterialAxis } from "../../../src/records/materials";
import { colour, finish, type SampleMaterial } from "./sample-material";

/**
 * The width choice that the rolls share. Items name their width under this key and with these
 * strings, and the compiler doesn't check either, since options are a plain record of strings.
 * Banner PVC and banner mesh spread this axis and replace the values with 1600 and 3200, which
 * keeps key, label and unit and leaves the shared object as it is; a change made here reaches
 * those two as well, except in the values. An axis lists what may be chosen, not what is stocked:
 * cast vinyl has two finishes and two widths, four combinations, but three items.
 */
const roll: MaterialAxis = { key: "width", label: "Roll width", unit: "mm", values: ["1370", "1520"] };

/** Vinyls and fabrics. */
export const SAMPLE_ROLLS: SampleMaterial[] = [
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
      { from: "trade", options: { width: "1520" }, stock: 2, cost: 8, sell: 45 },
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
];
