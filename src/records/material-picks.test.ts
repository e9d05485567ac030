/*
 * Checks how a material's options are chosen, cleaned, worded and compared, mostly on one sheet
 * material, `acm`. Its default thickness and preferred colour both differ from the first values
 * listed, so a wrong fallback shows.
 */
import {
  choiceName,
  cleanChoice,
  defaultChoice,
  materialChanged,
  NO_MATERIAL,
  samePick,
  typePick,
  valueLabel,
} from "./material-picks";
import { type MaterialType, onHandWords, type SupplierItem } from "./materials";

const item = (fields: Partial<SupplierItem>): SupplierItem => ({ _id: "item", description: "", ...fields });

const acm: MaterialType = {
  _id: "acm",
  name: "ACM",
  basis: "sheet",
  axes: [
    { key: "thickness", label: "Thickness", unit: "mm", values: ["3", "4"], default: "4" },
    { key: "colour", label: "Colour", values: ["White", "Black"] },
    { key: "size", label: "Sheet", values: ["2440 x 1220", "3050 x 1500"] },
  ],
  items: [item({ preferred: true, options: { colour: "Black", size: "3050 x 1500" } })],
};

test("a material starts with what was wished for and it has, then its own; its size stays open", () => {
  // Thickness takes its default, 4. Colour has none, so the preferred item's Black beats White,
  // the first value. That item's size is passed over, because only a wish or a default sets a
  // size.
  expect(defaultChoice(acm)).toEqual({ thickness: "4", colour: "Black" });
  expect(defaultChoice(acm, { thickness: "3", colour: "Pink", size: "2440 x 1220" })).toEqual({
    thickness: "3",
    colour: "Black",
    size: "2440 x 1220",
  });
});

test("options are read from whatever a line holds, and said with their unit", () => {
  const options = cleanChoice(acm, { thickness: 3, colour: " White ", size: "", other: "x" });
  expect(options).toEqual({ thickness: "3", colour: "White" });
  expect(choiceName(acm, options)).toBe("ACM 3mm White");
  // The unit is added to plain numbers alone.
  expect(valueLabel({ unit: "mm" }, "3 to 4")).toBe("3 to 4");
});

test("another case is the same material; another supplier's item or other words aren't the same pick", () => {
  const white = typePick(acm, { colour: "White" });
  expect(samePick(white, { ...white, options: { colour: "white " } })).toBe(true);
  expect(materialChanged(white, { ...white, supplierItemId: "item" })).toBe(true);
  // Words alone don't change the material, but `samePick` compares them too.
  expect(materialChanged(NO_MATERIAL, { ...NO_MATERIAL, text: "Old board" })).toBe(false);
  expect(samePick(NO_MATERIAL, { ...NO_MATERIAL, text: "Old board" })).toBe(false);
});

// An unknown count is skipped in the sum, 2.5 + 1.25 = 3.75; when none is known nothing is said,
// whereas zeros are a real answer.
test.each([
  [[0, 0], "None on hand"],
  [[2.5, 1.25, null], "3.75 on hand"],
  [[null], undefined],
])("stock of %j reads %s", (counts, words) => {
  expect(onHandWords(counts.map((stockOnHand) => item({ stockOnHand })))).toBe(words);
});
