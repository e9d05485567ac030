/*
 * Checks how typed amounts are read and how a product's options shape what it adds to a job. One
 * sample product runs through the later tests: a choice is first made full, its values then change
 * or leave out parts and items, and the resulting rows lend each other their sizes.
 */
import { amount, amountToSend } from "./amount";
import { applyTo, fill, resolve, settle, sizeOf } from "./product-choices";
import type { Product } from "./products";

// Commas and spaces pass only between proper groups of three digits: " 1 200.50 " gives 1200.5,
// while "12,00" and "1200 900" give undefined.
test.each([
  ["$1,200", 1200],
  [" 1 200.50 ", 1200.5],
  ["1,234,567", 1234567],
  ["0", 0],
  ["-12.5", -12.5],
  ["-$ 50", -50],
  ["1,5", undefined],
  ["1200 900", undefined],
  ["0x10", undefined],
  ["12,00", undefined],
  ["1,200,5", undefined],
  [",500", undefined],
  ["about 5", undefined],
  ["", undefined],
  ["$", undefined],
])("“%s” is the amount %s", (text, expected) => expect(amount(text)).toBe(expected));

test("only an empty field is sent as nothing", () => {
  expect(amountToSend(" ")).toBeUndefined();
  expect(() => amountToSend("1,5")).toThrow("“1,5” isn't a number.");
});

/**
 * "Colour" has no values, so it never appears in a choice. "Large" and "Wide" both set the width
 * of "face", which lets the order of the options decide.
 */
const post: Product = {
  _id: "post",
  name: "Post sign",
  options: [
    {
      key: "size",
      name: "Size",
      values: [
        { key: "small", label: "Small", parts: { face: { width_mm: 900 } } },
        { key: "large", label: "Large", parts: { face: { width_mm: 1800 } } },
      ],
    },
    { key: "colour", name: "Colour" },
    {
      key: "posts",
      name: "Posts",
      values: [
        { key: "two", label: "Two posts" },
        { key: "wide", label: "Wide", parts: { face: { width_mm: 2000, height_mm: 500 } } },
        {
          key: "none",
          label: "No posts",
          parts: { posts: { included: false } },
          items: { digging: { included: false } },
        },
      ],
    },
  ],
  parts: [
    { key: "face", name: "Face", width_mm: 600, height_mm: 400 },
    { key: "back", name: "Back", same_size_as: "face" },
    { key: "posts", name: "Post", quantity: 2 },
  ],
  items: [
    { key: "digging", name: "Digging" },
    { key: "sign", name: "Sign", parts: [{ key: "face", name: "Face" }] },
  ],
};

test("a choice is always full: what wasn't given, or isn't there any more, is the first value", () => {
  expect(settle(post.options)).toEqual({ size: "small", posts: "two" });
  // The choice is built from the options, so "gone" drops out and "huge" falls back to "small".
  expect(settle(post.options, { size: "huge", posts: "none", gone: "x" })).toEqual({ size: "small", posts: "none" });
  expect(settle()).toEqual({});
});

test("what a choice changes, the later option counts, and what one leaves out stays out", () => {
  const [face] = resolve(post, { size: "large", posts: "wide" }).parts;
  expect(face).toMatchObject({ width_mm: 2000, height_mm: 500 });
  const without = resolve(post, { size: "large", posts: "none" });
  expect(without.label).toBe("Large · No posts");
  expect(without.parts.map(({ key }) => key)).toEqual(["face", "back"]);
  // Parts inside an item are changed by key as well: "Large" gives this face 1800, and no height
  // appears because nothing sets one.
  expect(without.items).toEqual([
    { key: "sign", name: "Sign", parts: [{ key: "face", name: "Face", width_mm: 1800 }] },
  ]);
  const leavesOut = { key: "x", label: "X", parts: { face: { included: false } } };
  const changes = { key: "y", label: "Y", parts: { face: { quantity: 3 } } };
  // Leaving out wins even when a later value changes the same part.
  expect(applyTo({ key: "face", name: "Face" }, [leavesOut, changes])).toBeUndefined();
  expect(resolve({ _id: "bare", name: "Bare" })).toEqual({ label: undefined, parts: [], items: [] });
});

test("a part takes the size of another, through a chain and out of a circle", () => {
  const [face, back, posts] = fill(post, { size: "large" });
  if (!face || !back || !posts) throw new Error("A part is missing.");
  expect(sizeOf(back, [face, back, posts])).toEqual({ width: "1800", height: "400" });
  // With "face" absent from the rows the link leads nowhere, so the row keeps its own texts, even
  // an empty height.
  expect(sizeOf({ ...back, width: "7" }, [back])).toEqual({ width: "7", height: "" });
  const edge = { ...posts, key: "edge", same_size_as: "back" };
  // The link runs from edge to back to face; a skipped row still lends its size.
  expect(sizeOf(edge, [edge, back, { ...face, skip: true }])).toEqual({ width: "1800", height: "400" });
  const circle = [
    { ...face, same_size_as: "back" },
    { ...back, width: "5", height: "6" },
  ] as const;
  // Following face to back returns to face, already passed, so each row ends with its own width.
  expect(circle.map((row) => sizeOf(row, circle).width)).toEqual(["1800", "5"]);
});
