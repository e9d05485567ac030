import type { Product } from "@/records/products";
import { copyOf } from "./copy-of";
import { jobNotes, partsOf } from "./product-notes";
import { productFacts } from "./product-row";

const panel: Product = { _id: "panel", name: "Panel", price: 40 };
const face = { key: "face", name: "Face", quantity: 2 };
const foot = { key: "foot", name: "Foot" };
const stand = { key: "stand", name: "Stand", parts: [foot], notes_for: { install_crew: " Mind the wind " } };
const sign = { key: "sign", name: "Sign", parts: [face] };

test.each<[string, Product, { seesPrices?: boolean; isSearch?: boolean }]>([
  [
    "in Boards · 1 part · $40.00 · on 1 job",
    { ...panel, folder: "Boards", parts: [face], usedOn: 1 },
    { isSearch: true },
  ],
  ["$40.00 · on 3 jobs", { ...panel, folder: "Boards", priceFrom: 12, usedOn: 3 }, {}],
  ["from $12.00", { ...panel, price: null, priceFrom: 12, usedOn: 0 }, {}],
  ["", { _id: "bare", name: "Bare", price: 40 }, { seesPrices: false }],
])("a row says “%s”", (words, product, { seesPrices = true, isSearch = false }) => {
  expect(productFacts(product, seesPrices, isSearch)).toBe(words);
});

test("notes are headed by whom they are for; those of an item show once a kit has several", () => {
  const roles = [{ key: "install", name: "Installers" }];
  const notesFor = { install: "Two people", print: " " };
  const noted = { ...panel, note: " Keep it dry ", notesFor, items: [stand] };
  const own = [
    { heading: "For everyone", text: "Keep it dry" },
    { heading: "For Installers", text: "Two people" },
  ];
  expect(jobNotes(noted, roles)).toEqual({ own, ofItems: [] });
  expect(jobNotes({ ...noted, items: [stand, sign] }, roles)).toEqual({
    own,
    ofItems: [{ key: "stand", name: "Stand", notes: [{ heading: "For Install crew", text: "Mind the wind" }] }],
  });
});

test("the parts of a kit are those of its items", () => {
  expect(partsOf({ ...panel, parts: [face] })).toEqual([{ part: face }]);
  expect(partsOf({ ...panel, parts: [face], items: [stand, sign] })).toEqual([
    { part: foot, item: stand },
    { part: face, item: sign },
  ]);
});

test("a copy keeps what the product is made of, and no more than the user may see", () => {
  const full: Product = {
    ...panel,
    name: "  ",
    description: " Flat ",
    note: "Keep it dry",
    folder: "Boards",
    thumbnailFileId: "picture",
    priceVariants: [{ id: "trade", name: " ", amount: 30, parties: [{ id: "oak", name: "Oak" }] }],
    volumeDiscounts: [{ percent: 5, from: 10 }],
    parts: [face],
  };
  const seen = { name: "Product (copy)", description: "Flat", price: 40, options: [], parts: [face] };
  expect(copyOf(full, false)).toEqual(seen);
  expect(copyOf(full, true)).toEqual({
    ...seen,
    priceVariants: [{ amount: 30, partyIds: ["oak"] }],
    volumeDiscounts: [{ percent: 5, from: 10 }],
  });
  expect(copyOf({ ...full, items: [stand] }, false)).toEqual({ ...seen, parts: [foot] });
  expect(copyOf({ ...full, items: [stand, sign] }, false)).toEqual({ ...seen, items: [stand, sign] });
});
