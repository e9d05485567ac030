import { colour, type SampleMaterial } from "./sample-material";

/** What is bought by the piece. */
export const SAMPLE_PIECES: SampleMaterial[] = [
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
