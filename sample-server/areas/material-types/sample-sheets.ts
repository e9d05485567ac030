/*
 * Sample boards, plastics, metal and timber that are bought by the sheet. Each entry lists its
 * axes and then the items that suppliers sell for particular combinations, with cost and sell for
 * a square metre. These come first in the joined list of sample materials, so ACM has index 0: its
 * items get the codes FI-4100, FI-4101 and TR-4102 and the stock numbers 1.1 to 1.3. Adding a
 * sheet shifts those numbers for the sheets below it and for the rolls and pieces. Stock may be a
 * part of a sheet, as the 2.5 of honeycomb shows, and leaving it out means that nobody counts the
 * item.
 */
import type { MaterialAxis } from "../../../src/records/materials";
import { colour, type SampleMaterial, thickness } from "./sample-material";

/**
 * The size choice that the sheet materials share as one object, so a size added here is offered
 * for each of them. It has no unit because one value holds two measures. Each material puts it
 * last among its axes, and the items write their options in that same order, which matters because
 * an item's description joins the option values as they are written: "ACM 3 WHITE 2440 × 1220".
 */
const sheet: MaterialAxis = { key: "size", label: "Sheet size", values: ["2440 × 1220", "3050 × 1500"] };
/**
 * The same two strings as in the axis above, written out again so that items can refer to them by
 * name. Both places have to stay identical, down to the multiplication sign, which is not the
 * letter x: a size spelled differently would still compile, but the item would then carry a size
 * that its axis doesn't list.
 */
const [SMALL, LARGE] = ["2440 × 1220", "3050 × 1500"];

/** Boards and plastics. */
export const SAMPLE_SHEETS: SampleMaterial[] = [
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
];
