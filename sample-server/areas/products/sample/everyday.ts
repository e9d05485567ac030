import { type SampleProduct, sides, sizes } from "./build";

/** What any business asks for, outside folders, and what shops do. */
export const EVERYDAY: SampleProduct[] = [
  {
    key: "fascia",
    thumbnailFileId: "stored-street",
    name: "Shopfront fascia",
    description: "Folded panel with hidden fixings",
    kind: "fascia",
    price: 1480,
    earlier: { height_mm: 500 },
    notesFor: { install: "Two people: it is 4.2 m long.", printing: "Fold it on the router, never by hand." },
  },
  {
    key: "a-frame",
    name: "A-frame",
    description: "Steel stand with two panels that slide out",
    kind: "aframe",
    price: 165,
    options: [
      sizes([
        [600, 900],
        [900, 1200, { price_delta: 70 }],
      ]),
    ],
    priceVariants: [
      {
        id: "regulars",
        name: "Regulars",
        amount: 150,
        parties: [{ id: "company-brightwater", name: "Brightwater Cafe" }],
      },
    ],
    volumeDiscounts: [{ percent: 10, from: 5 }],
    revision: 2,
  },
  {
    key: "banner",
    name: "Banner, 3 m",
    description: "Hemmed, with eyelets all round",
    kind: "banner",
    price: 210,
  },
  {
    key: "corflute",
    name: "Corflute sign",
    kind: "corflute",
    options: [
      sizes([
        [600, 450, { price: 24 }],
        [900, 600, { price: 38 }],
        [1200, 900, { price: 62 }],
        [2400, 1200, { price: 140 }],
      ]),
      sides(9),
    ],
    volumeDiscounts: [
      { percent: 10, from: 10 },
      { percent: 20, from: 50 },
    ],
    machines: { flatbed: ["latex"] },
  },
  {
    key: "wayfinding",
    name: "Wayfinding sign",
    kind: "wayfinding",
    price: 96,
    priceVariants: [
      {
        id: "agencies",
        name: "Event agencies",
        amount: 82,
        parties: [{ id: "group-events", name: "Event agencies and their venues" }],
      },
      { id: "schools", name: "Schools", parties: [{ id: "company-stbrendan", name: "St Brendan's Primary School" }] },
    ],
  },
  {
    key: "wall",
    name: "Wall graphic",
    description: "Priced by its size and what it is printed on",
    kind: "wall",
    asks: { latex: ["material"], laminate: ["finish"] },
  },
  { key: "menu-board", name: "Menu board", description: "Priced as it comes" },
  {
    key: "cafe-menu",
    name: "Window menu for cafes",
    kind: "window",
    suggested: { why: "You've made one for three cafes since the winter." },
    like: [
      { id: "product-menu-board", name: "Menu board" },
      { id: "product-window", name: "Window vinyl", by: "Brightwater Cafe" },
    ],
  },

  {
    key: "window",
    thumbnailFileId: "stored-window",
    name: "Window vinyl",
    folder: "Shopfronts",
    kind: "window",
    price: 190,
    asks: { latex: ["material"] },
  },
  { key: "frosting", name: "Frosted film", folder: "Shopfronts", kind: "frosting", price: 130 },
  { key: "letters", name: "Raised letters", folder: "Shopfronts", kind: "letters" },
  {
    key: "lightbox",
    name: "Lightbox",
    description: "Aluminium frame, acrylic face, LED inside",
    folder: "Shopfronts",
    kind: "lightbox",
    options: [
      sizes(
        [
          [1200, 600],
          [1800, 900],
        ],
        ["frame"],
      ),
      {
        key: "light",
        name: "Light",
        values: [
          { key: "led", label: "LED" },
          { key: "none", label: "No light", parts: { led: { included: false } } },
        ],
      },
    ],
    parts: [
      {
        key: "frame",
        name: "Frame and back",
        width_mm: 1200,
        height_mm: 600,
        material: "Aluminium sheet 1.6mm",
        price: 380,
      },
      { key: "face", name: "Acrylic face", same_size_as: "frame", material: "Acrylic 10mm Opal", price: 260 },
      { key: "led", name: "LED modules", quantity: 24, material: "LED module Warm white", price: 5 },
    ],
  },
  {
    key: "hours",
    name: "Opening hours on the door",
    folder: "Shopfronts",
    kind: "frosting",
    size: [350, 500],
    price: 65,
  },
  {
    key: "projecting",
    name: "Projecting sign",
    folder: "Shopfronts",
    kind: "wayfinding",
    size: [600, 600],
    price: 420,
  },
  { key: "neon", name: "LED words", folder: "Shopfronts", kind: "neon" },
];
