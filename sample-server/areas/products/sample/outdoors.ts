import { type SampleProduct, sides, sizes } from "./build";

/** For houses that are sold, for building sites, and for vehicles. */
export const OUTDOORS: SampleProduct[] = [
  { key: "real-estate", name: "Lease board", folder: "Real estate", kind: "corflute", price: 38 },
  {
    key: "post-sign",
    name: "Post sign, two panels back to back",
    folder: "Real estate",
    kind: "wayfinding",
    options: [
      sizes(
        [
          [900, 600],
          [1200, 900],
        ],
        ["front"],
      ),
      {
        key: "posts",
        name: "Posts",
        values: [
          { key: "two", label: "Two posts" },
          { key: "none", label: "On the fence", parts: { posts: { included: false } } },
        ],
      },
    ],
    parts: [
      { key: "front", name: "Front panel", width_mm: 900, height_mm: 600, material: "ACM 3mm White", price: 95 },
      { key: "back", name: "Back panel", same_size_as: "front", material: "ACM 3mm White", price: 95 },
      { key: "posts", name: "Steel post", quantity: 2, price: 28, notes: "2.4 m, 600 mm of it in the ground" },
    ],
    notesFor: { install: "Ask for the plan of the pipes before you dig." },
  },
  {
    key: "open-home",
    name: "Open home kit",
    folder: "Real estate",
    items: [
      { key: "frame", name: "A-frame", price: 165, parts: [] },
      { key: "pointers", name: "Pointer board", quantity: 4, price: 24, parts: [] },
    ],
    itemKinds: { frame: ["aframe"], pointers: ["corflute", [450, 150]] },
  },
  {
    key: "auction",
    name: "Auction board with photos",
    folder: "Real estate",
    kind: "corflute",
    size: [1800, 1200],
    price: 260,
  },
  { key: "sold", name: "“Sold” sticker", folder: "Real estate", kind: "window", size: [600, 150], price: 12 },
  { key: "window-card", name: "Window card", folder: "Real estate", kind: "wayfinding", size: [297, 420], price: 14 },

  {
    key: "hoarding",
    name: "Hoarding panel for building sites, with the council's notice and a place for the permit",
    folder: "Building sites",
    kind: "wayfinding",
    price: 180,
    options: [sizes([[2400, 1200]])],
  },
  { key: "safety", name: "Safety board", folder: "Building sites", kind: "corflute", size: [900, 600], price: 45 },
  { key: "no-entry", name: "No entry", folder: "Building sites", kind: "corflute", price: 18, options: [sides(6)] },
  { key: "shade-cloth", name: "Printed shade cloth", folder: "Building sites", kind: "mesh" },
  {
    key: "site-office",
    name: "Site office sign",
    folder: "Building sites",
    kind: "wayfinding",
    size: [1200, 600],
    price: 88,
  },
  { key: "crane", name: "Crane banner", folder: "Building sites", kind: "banner", size: [8000, 1500], price: 680 },

  { key: "van", name: "Van lettering", folder: "Vehicles", kind: "van", price: 780 },
  { key: "ute", name: "Ute doors", folder: "Vehicles", kind: "van", price: 240 },
  { key: "trailer", name: "Trailer wrap", folder: "Vehicles", kind: "van" },
  { key: "magnets", name: "Magnetic door signs", folder: "Vehicles", kind: "wayfinding", size: [600, 300], price: 110 },
  { key: "bikes", name: "Courier bike panel", folder: "Vehicles", kind: "corflute", size: [350, 250], price: 34 },
];
