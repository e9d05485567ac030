import { chooserRows, fromTyped, hasSearchBox, typedKey } from "./chooser-rows";

const options = [
  { key: "v", label: "Vinyl", keywords: ["SKU 77"] },
  { key: "a", label: "Acrylic ", subtitle: "Cast, 3 mm" },
  { key: "av", label: "Acrylic vinyl" },
];
const typed = (words: string) => `Use “${words}”`;

it.each([
  ["nothing typed: all, in their order", "", ["v", "a", "av"]],
  ["keywords, which nobody sees", "sku 77", ["v", typedKey("sku 77")]],
  ["the subtitle", "cast", ["a", typedKey("cast")]],
  ["typed words after all that match", "acr", ["a", "av", typedKey("acr")]],
  ["no typed words that are a label in other capitals", "ACRYLIC", ["a", "av"]],
  ["typed words alone when nothing matches", "Neon", [typedKey("Neon")]],
])("offers %s", (_, words, keys) => {
  expect(chooserRows({ title: "Material", options, typed }, words).map(({ key }) => key)).toEqual(keys);
});

it("tells typed words from a picked key", () => {
  expect([typedKey("Neon"), "v", "typed:v", null, undefined].map(fromTyped)).toEqual(["Neon", null, null, null, null]);
});

it.each([
  [7, {}, false],
  [8, {}, true],
  [20, { search: false }, false],
  [0, { typed }, true],
])("with %p options and %p has a search box: %p", (count, more, expected) => {
  const request = {
    title: "",
    options: Array.from({ length: count }, (_, i) => ({ key: `${i}`, label: "" })),
    ...more,
  };
  expect(hasSearchBox(request)).toBe(expected);
});
