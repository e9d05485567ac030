/*
 * Lists the products of the "Events" folder in their short form, which toProduct expands into
 * stored products with a flow. An entry with a kind takes its steps and material from that kind of
 * line, and its size too unless it gives one. The list is joined with the other sample lists, so a
 * key has to be unique among all of them.
 */
import { type SampleProduct, sides, sizes } from "./build";

/**
 * The entrance is a kit without a kind, so its steps come only from itemKinds, whose keys must
 * match those of its items. The signs give no size there and keep that of their kind. The wall's
 * 3000 by 2250 stands both in itemKinds and on its skin; change them together.
 */
export const EVENTS: SampleProduct[] = [
  {
    key: "pull-up",
    name: "Pull-up banner",
    description: "With its stand and a bag",
    folder: "Events",
    kind: "banner",
    price: 240,
    options: [
      sizes([
        [850, 2000],
        [1200, 2000, { price_delta: 60 }],
      ]),
    ],
    volumeDiscounts: [{ percent: 15, from: 4 }],
  },
  {
    key: "entrance",
    name: "Event entrance",
    description: "What people see first",
    folder: "Events",
    options: [
      {
        key: "event",
        name: "How big is the event?",
        values: [
          { key: "large", label: "More than 200 people" },
          { key: "small", label: "Up to 200 people", items: { wall: { included: false } } },
        ],
      },
    ],
    items: [
      {
        key: "wall",
        name: "Media wall",
        price: 890,
        parts: [
          { key: "skin", name: "Printed skin", width_mm: 3000, height_mm: 2250, material: "Flag fabric" },
          { key: "frame", name: "Pop-up frame" },
        ],
        notes_for: { install: "Needs a level floor of 3 by 1 m." },
      },
      { key: "banners", name: "Pull-up banner", quantity: 2, price: 240, parts: [] },
      { key: "signs", name: "Wayfinding sign", quantity: 10, price: 82, parts: [] },
    ],
    itemKinds: { wall: ["banner", [3000, 2250]], banners: ["banner", [850, 2000]], signs: ["wayfinding"] },
    note: "Everything goes into the flight case with the number of the event.",
  },
  { key: "counter", name: "Registration counter wrap", folder: "Events", kind: "counter", price: 360 },
  { key: "lectern", name: "Lectern sign", folder: "Events", kind: "wayfinding", size: [400, 500], price: 75 },
  {
    key: "stage",
    name: "Stage banner",
    folder: "Events",
    kind: "banner",
    size: [6000, 1000],
    price: 460,
    options: [sides(180)],
  },
  { key: "fence", name: "Fence mesh", folder: "Events", kind: "mesh" },
  { key: "tables", name: "Table numbers", folder: "Events", kind: "wayfinding", size: [100, 150], price: 9 },
  { key: "directory", name: "Programme board", folder: "Events", kind: "wayfinding", size: [900, 1800], price: 180 },
];
