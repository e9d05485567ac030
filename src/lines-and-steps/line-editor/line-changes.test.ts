import type { LineAttributes } from "@/records/lines";
import { type MaterialPick, NO_MATERIAL } from "@/records/material-picks";
import { attributesToSave, checkNumbers, type LineSaver, pricingAfter } from "./line-changes";
import { formOf, type LineForm } from "./line-form";

const acm: MaterialPick = { ...NO_MATERIAL, typeId: "acm", options: {}, text: "ACM" };
const office: LineSaver = { isPart: false, prices: true, field: () => true };
const printer: LineSaver = { isPart: false, prices: false, field: (key) => key !== "unit_price" };

/** A save of what was typed over a line. */
function changes(attributes: LineAttributes, typed: Partial<LineForm>) {
  const form = { ...formOf({ _id: "line", kind: "item", name: "Fascia", attributes }), ...typed };
  return { form, changed: Object.keys(typed) as (keyof LineForm)[], now: attributes, priced: attributes };
}

const sized: LineAttributes = { quantity: 2, width_mm: 900, height_mm: 600, line_total: 200, unit_price: 100 };
const byMaterial: LineAttributes = { ...sized, material_type_id: "pvc", price_source: "material" };

test.each<[string, string | undefined, LineAttributes, Partial<LineForm>, LineSaver?]>([
  ["another name", undefined, sized, { name: "Lightbox" }],
  ["a rate and a unit price", "rate", sized, { rate: "85", unitPrice: "50" }],
  ["a rate on a line whose size was taken off", "anew", sized, { rate: "85", width: "" }],
  ["an emptied rate", undefined, sized, { rate: "" }],
  ["a unit price and a size", "typed", sized, { unitPrice: "50", width: "800" }],
  ["an emptied unit price", "typed", sized, { unitPrice: "" }],
  ["a size", "anew", sized, { height: "800" }],
  ["how many", "unit", sized, { quantity: "3" }],
  ["how many, priced from the material", "anew", byMaterial, { quantity: "3" }],
  ["another material", undefined, sized, { material: acm }],
  ["another material, priced from the one before", "anew", byMaterial, { material: acm }],
  ["free words in place of the material", undefined, byMaterial, { material: { ...NO_MATERIAL, text: "Old board" } }],
  ["a material for a line without a price", "auto", { quantity: 1 }, { material: acm }],
  ["a part's size", "part", sized, { width: "800" }, { ...office, isPart: true }],
  ["a part's name", undefined, sized, { name: "Header" }, { ...office, isPart: true }],
  ["a size, by somebody who doesn't see prices", undefined, sized, { width: "800" }, printer],
  ["a size, by somebody who sees totals alone", "anew", sized, { width: "800" }, { ...printer, prices: true }],
])("the pricing after %s: %s", (_what, pricing, attributes, typed, saver = office) => {
  expect(pricingAfter(changes(attributes, typed), saver)).toBe(pricing);
});

test("only what was typed is sent", () => {
  const typed = { width: " 1200 ", height: "", sided: "" } as const;
  expect(attributesToSave(changes(sized, typed), office)).toEqual({ width_mm: 1200, height_mm: null, sided: null });
  expect(attributesToSave(changes(sized, { name: "Lightbox" }), office)).toEqual({});
});

test("of a typed rate and unit price, only the rate is sent; a material clears what the one before has left", () => {
  const sent = attributesToSave(changes(byMaterial, { rate: "85.5", unitPrice: "50", material: acm }), office);
  expect(sent).toMatchObject({ rate: 85.5, material_type_id: "acm", material_key: null, supplier_item_id: null });
  expect(sent).not.toHaveProperty("unit_price");
});

test.each<[Partial<LineForm>, boolean]>([
  [{ width: "1,200" }, false],
  [{ width: "1,5" }, true],
  [{ unitPrice: "12.5.0" }, true],
  [{ rate: "a lot" }, true],
  [{ rate: "a lot", width: "" }, false],
  [{ quantity: "", height: " 12.5 " }, false],
])("the numbers in %j are refused: %s", (typed, isRefused) => {
  const check = () => checkNumbers(changes({ ...sized, quantity: "two" as never }, typed));
  if (isRefused) expect(check).toThrow("isn't a number.");
  else expect(check).not.toThrow();
});
