import type { LineAttributes } from "../../../../src/records/lines";

/** A process by its key, and the material that it brings in. */
type SampleStep = [process: string, material?: string];

interface SamplePart {
  name: string;
  attributes: LineAttributes;
  steps: SampleStep[];
}

interface LineKind {
  name: string;
  price: number;
  attributes: LineAttributes;
  /** How it is made, in this order. */
  steps?: SampleStep[];
  /** What it is made of, when it is made in parts. Their steps come once its artwork is approved. */
  parts?: SamplePart[];
}

const panel = (width_mm: number, height_mm: number, material: string, more: LineAttributes = {}) => ({
  width_mm,
  height_mm,
  material,
  sided: "single",
  ...more,
});

/** The customer's artwork comes in, and they approve the proof that is made from it. */
const FROM_ARTWORK: SampleStep[] = [["artwork"], ["print-file"]];

/** What the business makes most, by the short names that the sample jobs use. */
const LINE_KINDS = {
  fascia: {
    name: "Fascia sign",
    price: 1480,
    attributes: panel(4200, 600, "3 mm aluminium composite", {
      specification: "Printed and laminated, folded edges, hidden fixings",
      attach_method: "Screwed to timber battens",
      finish: "Matt",
    }),
    steps: [...FROM_ARTWORK, ["flatbed", "acm"], ["laminate", "laminate"], ["router"], ["install"]],
  },
  lightbox: {
    name: "Illuminated lightbox with routed acrylic letters and a timer",
    price: 3950,
    attributes: panel(1800, 900, "10 mm opal acrylic", {
      depth_mm: 120,
      specification: "LED modules, 12 V supply inside the box.\nAn electrician connects it.",
      colour: "Warm white",
    }),
    steps: [["design"], ...FROM_ARTWORK, ["pack"], ["install"], ["electrician"]],
    parts: [
      {
        name: "Frame and back",
        attributes: { width_mm: 1800, height_mm: 900, depth_mm: 120, material: "2 mm aluminium" },
        steps: [["build", "aluminium"]],
      },
      {
        name: "Acrylic face",
        attributes: { width_mm: 1780, height_mm: 880, material: "10 mm opal acrylic", sided: "single" },
        steps: [["flatbed", "acrylic"], ["router"]],
      },
      { name: "LED modules", attributes: {}, steps: [["supplier", "led"], ["build"]] },
    ],
  },
  letters: {
    name: "Raised letters",
    price: 860,
    attributes: panel(2400, 320, "20 mm acrylic", { panel_count: 11, colour: "Brushed brass" }),
    steps: [...FROM_ARTWORK, ["router", "acrylic"], ["pack"], ["install"]],
  },
  window: {
    name: "Window vinyl",
    price: 240,
    attributes: panel(1200, 1900, "Clear vinyl with white ink", {
      specification: "Applied inside, reads from the street",
    }),
    steps: [...FROM_ARTWORK, ["latex", "clear-vinyl"], ["cut"], ["install"]],
  },
  frosting: {
    name: "Frosted film",
    price: 185,
    attributes: panel(980, 2100, "Frosted vinyl", { finish: "Cut, no print" }),
    steps: [...FROM_ARTWORK, ["cut", "frosted-vinyl"], ["pack"]],
  },
  banner: {
    name: "Banner",
    price: 210,
    attributes: panel(3000, 1000, "510 gsm PVC", { specification: "Hemmed, eyelets every 500 mm" }),
    steps: [...FROM_ARTWORK, ["latex", "banner"], ["hem"], ["pack"]],
  },
  mesh: {
    name: "Fence mesh",
    price: 640,
    attributes: panel(10000, 1760, "Mesh", { finish: "Eyelets all round" }),
    steps: [...FROM_ARTWORK, ["latex", "mesh"], ["hem"], ["install"]],
  },
  aframe: {
    name: "A-frame",
    price: 165,
    attributes: panel(600, 900, "5 mm corflute", { sided: "double" }),
    steps: [...FROM_ARTWORK, ["flatbed", "corflute"], ["cut"], ["pack"]],
  },
  corflute: {
    name: "Corflute sign",
    price: 38,
    attributes: panel(600, 450, "5 mm corflute", { sided: "double" }),
    steps: [...FROM_ARTWORK, ["flatbed", "corflute"], ["cut"]],
  },
  wall: {
    name: "Wall graphic",
    price: 1150,
    attributes: panel(5400, 2700, "Wall vinyl", { panel_count: 5, finish: "Matt laminate" }),
    steps: [...FROM_ARTWORK, ["latex", "wall-vinyl"], ["laminate", "laminate"], ["cut"], ["install"]],
  },
  wayfinding: {
    name: "Wayfinding sign",
    price: 96,
    attributes: panel(450, 300, "3 mm aluminium composite"),
    steps: [...FROM_ARTWORK, ["flatbed", "acm"], ["cut"], ["pack"]],
  },
  counter: {
    name: "Registration counter wrap",
    price: 420,
    attributes: panel(3600, 1050, "Removable vinyl"),
    steps: [...FROM_ARTWORK, ["latex", "removable-vinyl"], ["laminate", "laminate"], ["cut"]],
  },
  van: {
    name: "Van lettering",
    price: 780,
    attributes: {
      material: "Cast vinyl",
      specification: "Both sides and the back doors",
      size_caption: "To fit the van",
    },
    steps: [...FROM_ARTWORK, ["latex", "cast-vinyl"], ["laminate", "laminate"], ["cut"]],
  },
  install: { name: "Installation", price: 520, attributes: { item_type: "service" } },
  delivery: { name: "Delivery", price: 85, attributes: { item_type: "service" } },
  unpriced: { name: "Something for the counter, to be talked about", price: 0, attributes: {} },
} satisfies Record<string, LineKind>;

export type LineKindKey = keyof typeof LINE_KINDS;

export const lineKind = (key: LineKindKey): LineKind => LINE_KINDS[key];
