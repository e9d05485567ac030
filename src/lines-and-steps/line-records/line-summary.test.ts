/*
 * Checks the words that sum up a line: the count and size, what a role's field check leaves out,
 * and when the product is named. Each test builds a line from attributes alone and reads the
 * finished words.
 */
import type { LineAttributes } from "@/records/lines";
import { lineSummary } from "./line-summary";

const summary = (attributes: LineAttributes | null, field?: (key: string) => boolean, name = "Fascia") =>
  lineSummary({ _id: "line", kind: "item", name, attributes: attributes as LineAttributes }, field);

// A quantity of 0 counts as none, so the size caption stands without a count, and "mixed" adds no
// words about sides.
test.each<[LineAttributes | null, string | undefined]>([
  [{ quantity: 3 }, "Qty 3"],
  [{ quantity: 3, width_mm: 900, height_mm: 600, material: "ACM 3mm" }, "3 × 900 × 600 mm · ACM 3mm"],
  [{ quantity: 0, size_caption: "A4", sided: "mixed", panel_count: 1 }, "A4 · 1 panel"],
  [{ sided: "double" }, "Double sided"],
  [{}, undefined],
  [null, undefined],
])("a line with %j is %s", (attributes, words) => {
  expect(summary(attributes).what).toBe(words);
});

test("the words leave out prices and what the role doesn't see", () => {
  const attributes = { quantity: 2, width_mm: 900, height_mm: 600, material: "Gold", unit_price: 4000, finish: "Matt" };
  expect(summary(attributes, (key) => key === "quantity")).toEqual({ what: "Qty 2" });
  expect(JSON.stringify(summary(attributes))).not.toContain("4000");
});

// The name is matched in any case and anywhere in the line's name. A line without a name can't
// contain it, so the product is still named.
test("the product is named unless the line is called after it", () => {
  const attributes = { product_name: "Lightbox", variant_label: "Large" };
  expect(summary(attributes).fitting).toBe("Product: Lightbox (Large)");
  expect(summary(attributes, undefined, "Big LIGHTBOX at the door").fitting).toBeUndefined();
  expect(summary(attributes, undefined, null as never).fitting).toBe("Product: Lightbox (Large)");
});
