import type { LineAttributes } from "@/records/lines";
import { estimateWords } from "./estimate";
import { NEW_LINE } from "./line-form";
import { pricedWords, rateFromUnit } from "./price-words";

test.each<[LineAttributes, string | undefined]>([
  [{ price_source: "product", product_name: "Lightbox" }, "Priced from Lightbox"],
  [{ price_source: "product", product_name: " " }, "Priced from its product"],
  [{ price_source: "override" }, "Priced at the customer's rate"],
  [{ price_source: "none" }, undefined],
  [{ price_source: "ai" }, undefined],
  [{ price_source: "toString" }, undefined],
  [{}, undefined],
])("a line with %j is %s", (attributes, words) => {
  expect(pricedWords(attributes)).toBe(words);
});

test("the rate follows from the unit price and the size", () => {
  const sized = { ...NEW_LINE, width: "1200", height: "1900" };
  expect(rateFromUnit({ ...sized, unitPrice: "240" })).toBe("105.26");
  expect([rateFromUnit(sized), rateFromUnit({ ...sized, height: "0", unitPrice: "240" })]).toEqual(["—", "—"]);
});

test.each([
  [{ total: 130, unitPrice: 10.8, source: "material", ai: false }, 12, "Comes to $130 ($11 each), from the material."],
  [{ total: 130, unitPrice: 130, source: "override", ai: false }, 1, "Comes to $130, from the rate card."],
  [{ source: "none", ai: true }, 1, "AI prices will work out its price once it's on."],
  [{ source: "none", ai: false }, 1, "No price yet: give it a size, or add a price to the material."],
] as const)("an estimate of %j for %i says: %s", (estimate, quantity, words) => {
  expect(estimateWords(estimate, quantity)).toBe(words);
});
