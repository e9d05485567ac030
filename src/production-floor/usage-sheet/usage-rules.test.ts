import type { UsageSuggestion } from "@/records/floor";
import { asPlanned, isTold, matchingItem, stockChoices, usageEntry } from "./usage-rules";

const white = { _id: "white", description: "White 1370", options: { colour: "White", width: "1370" } };
const wide = { _id: "wide", description: "White 1520", options: { colour: "WHITE" }, preferred: true };
const black = { _id: "black", description: "Black", options: { colour: "Black" } };
const suggestion: UsageSuggestion = {
  itemName: "Banner",
  stepName: "Print",
  planned: [
    { material_type_id: "vinyl", options: { colour: "White" }, qty: 2.5, unit: "sqm" },
    { material_type_id: "laminate", supplier_item_id: "matt", qty: 2.5, unit: "sqm" },
  ],
  options: [
    { material_type_id: "vinyl", typeName: "Vinyl", items: [black, white, wide] },
    { material_type_id: "laminate", typeName: "Laminate", items: [{ _id: "gloss", description: "Gloss" }] },
  ],
};

test("the stock that fits is chosen: as planned, else the preferred one, else the first", () => {
  expect(asPlanned(suggestion).map(({ name, stockId }) => [name, stockId])).toEqual([
    ["Vinyl", "wide"],
    ["Laminate", "matt"],
  ]);
  expect(matchingItem([black, white], { colour: "white" })?._id).toBe("white");
  expect(matchingItem([black], { colour: "White" })).toBeUndefined();
});

test("what was noted as wasted, and the batch, stay with their material", () => {
  const uses = [
    { qty: 0, unit: "sqm", name: "White 1520", waste: 0.1, source: "floor" },
    { qty: 3, unit: "sqm", name: "White 1370", waste: 0.2, batch: "24A", source: "floor" },
    { qty: 2, unit: "sqm", name: "Gloss", source: "estimate" },
  ];
  expect(asPlanned(suggestion, uses).map(({ qty, waste, batch }) => [qty, waste, batch])).toEqual([
    ["2.5", "0.3", "24A"],
    ["2.5", "", ""],
  ]);
});

test("what is noted tells whether it is what was told, unless only the stock is new and has no name there", () => {
  const [vinyl] = asPlanned(suggestion);
  if (!vinyl) throw new Error("There is a vinyl.");
  const use = { qty: 2.5, unit: "sqm", name: "White 1520", source: "floor" };
  const planned = [{ ...use, source: "estimate" }];
  expect(isTold([vinyl], [use], planned)).toBe(true);
  expect(isTold([vinyl], [use], [use])).toBe(true);
  expect(isTold([vinyl], planned, planned)).toBe(false);
  expect(isTold([{ ...vinyl, batch: "24A" }], [use], [use])).toBe(false);
  expect(isTold([{ ...vinyl, stockId: "white" }], [use], [use])).toBeUndefined();
});

test("what was planned goes off the stock as it is", () => {
  const planned = [0.0004, 2 / 3].map((qty) => ({ material_type_id: "vinyl", qty, unit: "sqm" }));
  expect(asPlanned({ ...suggestion, planned }).map((used) => usageEntry(used).qty)).toEqual([0.0004, 2 / 3]);
});

test("an amount that is no number is refused, an empty one is none", () => {
  const [vinyl] = asPlanned(suggestion);
  if (!vinyl) throw new Error("There is a vinyl.");
  expect(usageEntry({ ...vinyl, qty: "", waste: "0", batch: "  " })).toEqual({
    material_type_id: "vinyl",
    options: { colour: "White" },
    supplier_item_id: "wide",
    qty: 0,
    unit: "sqm",
  });
  expect(usageEntry({ ...vinyl, waste: ".5", batch: " 24A " })).toMatchObject({ qty: 2.5, waste: 0.5, batch: "24A" });
  for (const odd of ["1..5", "1,5", "."]) expect(() => usageEntry({ ...vinyl, qty: odd })).toThrow("a number");
});

test("a material for which nothing was picked stays as planned", () => {
  expect(stockChoices(suggestion, { vinyl: "black" })).toEqual([
    { material_type_id: "vinyl", options: { colour: "Black" }, supplier_item_id: "black" },
    { material_type_id: "laminate", options: {}, supplier_item_id: "matt" },
  ]);
});
