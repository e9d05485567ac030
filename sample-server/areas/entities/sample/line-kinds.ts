import type { EntityAttributes } from "../../../../src/records/entities";

interface LineKind {
  name: string;
  price: number;
  attributes: EntityAttributes;
  /** What it is made of, when it is made in parts. */
  parts?: string[];
  /** What is done to put it up. */
  installs?: string[];
}

const panel = (width_mm: number, height_mm: number, material: string, more: EntityAttributes = {}) => ({
  width_mm,
  height_mm,
  material,
  sided: "single",
  ...more,
});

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
    installs: ["Installation"],
  },
  lightbox: {
    name: "Illuminated lightbox with routed acrylic letters and a timer",
    price: 3950,
    attributes: panel(1800, 900, "10 mm opal acrylic", {
      depth_mm: 120,
      specification: "LED modules, 12 V supply inside the box.\nAn electrician connects it.",
      colour: "Warm white",
    }),
    parts: ["Frame and back", "Acrylic face", "LED modules"],
    installs: ["Installation", "Electrician"],
  },
  letters: {
    name: "Raised letters",
    price: 860,
    attributes: panel(2400, 320, "20 mm acrylic", { panel_count: 11, colour: "Brushed brass" }),
    installs: ["Installation"],
  },
  window: {
    name: "Window vinyl",
    price: 240,
    attributes: panel(1200, 1900, "Clear vinyl with white ink", {
      specification: "Applied inside, reads from the street",
    }),
    installs: ["Installation"],
  },
  frosting: {
    name: "Frosted film",
    price: 185,
    attributes: panel(980, 2100, "Frosted vinyl", { finish: "Cut, no print" }),
  },
  banner: {
    name: "Banner",
    price: 210,
    attributes: panel(3000, 1000, "510 gsm PVC", { specification: "Hemmed, eyelets every 500 mm" }),
  },
  mesh: {
    name: "Fence mesh",
    price: 640,
    attributes: panel(10000, 1760, "Mesh", { finish: "Eyelets all round" }),
    installs: ["Installation"],
  },
  aframe: { name: "A-frame", price: 165, attributes: panel(600, 900, "5 mm corflute", { sided: "double" }) },
  corflute: { name: "Corflute sign", price: 38, attributes: panel(600, 450, "5 mm corflute", { sided: "double" }) },
  wall: {
    name: "Wall graphic",
    price: 1150,
    attributes: panel(5400, 2700, "Wall vinyl", { panel_count: 5, finish: "Matt laminate" }),
    installs: ["Installation"],
  },
  wayfinding: { name: "Wayfinding sign", price: 96, attributes: panel(450, 300, "3 mm aluminium composite") },
  counter: { name: "Registration counter wrap", price: 420, attributes: panel(3600, 1050, "Removable vinyl") },
  van: {
    name: "Van lettering",
    price: 780,
    attributes: {
      material: "Cast vinyl",
      specification: "Both sides and the back doors",
      size_caption: "To fit the van",
    },
  },
  install: { name: "Installation", price: 520, attributes: { item_type: "service" } },
  delivery: { name: "Delivery", price: 85, attributes: { item_type: "service" } },
  unpriced: { name: "Something for the counter, to be talked about", price: 0, attributes: {} },
} satisfies Record<string, LineKind>;

export type LineKindKey = keyof typeof LINE_KINDS;

export const lineKind = (key: LineKindKey): LineKind => LINE_KINDS[key];
