/*
 * Checks the rules behind the form without a screen or a server, on one small product. Its sizes,
 * parts and price levels are chosen so that each rule has a case: one size changes a part and the
 * other doesn't, and one level has a price and the other none. The form functions return new
 * forms, so a test can derive several from one start.
 */
import type { Product } from "@/records/products";
import { levelNow } from "./price-level";
import { isPriceKnown, leavesNothing, startForm, withChoice, withPart } from "./product-form";

/**
 * Taking names out of a mapped array can leave their types possibly undefined, which is why `ben
 * && [ben]` and the `flatMap` below are there.
 */
const [ann, ben, cleo] = ["Ann", "Ben", "Cleo"].map((name) => ({ id: name, name }));
const product: Product = {
  _id: "post",
  name: "Post sign",
  options: [
    {
      key: "size",
      name: "Size",
      values: [
        { key: "small", label: "Small" },
        { key: "large", label: "Large", parts: { face: { width_mm: 1800 } } },
      ],
    },
  ],
  parts: [
    { key: "face", name: "Face", quantity: 1, width_mm: 900 },
    { key: "post", name: "Post", quantity: 2 },
  ],
  priceVariants: [
    { id: "trade", name: "Trade", amount: 80, parties: ben && [ben] },
    { id: "school", name: "School", parties: cleo && [cleo] },
  ],
};

test.each([
  ["whose level isn't known yet", undefined, undefined, "Looking it up…", undefined],
  ["for nobody with a level", [ann], undefined, "Standard", undefined],
  ["for two, of whom the second has one", [ann, ben, cleo], undefined, "Trade", "Ben is on Trade."],
  ["at another price than usual", [ben], "standard", "Standard", "Ben is usually on Trade."],
  ["at a level without a price", [ben], "school", "School", "School has no price yet, so standard applies."],
])("a job %s", (_what, parties, picked, name, note) => {
  const known = parties?.flatMap((party) => party ?? []);
  // Where the table gives no note, the name alone is compared.
  expect(levelNow(product, known, picked)).toMatchObject({ name, ...(note && { note }) });
});

test("another choice takes back what was typed on parts, and leaves off what was left off", () => {
  // Both parts are typed on before the size changes, and the post is left off as well.
  const typed = withPart(withPart(startForm(product), "post", { quantity: "5", skip: true }), "face", { width: "1" });
  const { parts } = withChoice(typed, product, "size", "large");
  // The face has the 1800 of the large size instead of the typed 1. The post is back from 5 to 2,
  // has no width of its own and stays left off.
  expect(parts.map(({ quantity, width, skip }) => [quantity, width, skip])).toEqual([
    ["1", "1800", false],
    ["2", "", true],
  ]);
});

test("no price is shown for a size that it wasn't worked out for", () => {
  const start = startForm(product);
  // The small size leaves the face at 900 wide, so 2000 is a size that the server didn't price. A
  // price on the product itself settles the matter, and so does leaving the face off.
  const resized = withPart(start, "face", { width: "2000" });
  expect(isPriceKnown(start, product)).toBe(true);
  expect(isPriceKnown(resized, product)).toBe(false);
  expect(isPriceKnown(resized, { ...product, price: 95 })).toBe(true);
  expect(isPriceKnown(withPart(resized, "face", { skip: true }), product)).toBe(true);
});

test("a product without parts always goes on a job, one with all of them left off doesn't", () => {
  // `every` holds for an empty list, so without the check on `parts.length` a product with no
  // parts would count as wholly left off.
  const bare = { _id: "bare", name: "Bare" };
  expect(leavesNothing(startForm(bare), bare)).toBe(false);
  const none = { ...startForm(product), parts: startForm(product).parts.map((part) => ({ ...part, skip: true })) };
  expect(leavesNothing(none, product)).toBe(true);
});
