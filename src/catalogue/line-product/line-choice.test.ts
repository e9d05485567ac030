import type { Product } from "@/records/products";
import { firstChoice, isAsItIs, withGuess, withValue } from "./line-choice";

const values = (...keys: string[]) => keys.map((key) => ({ key, label: key }));
const product: Product = {
  _id: "board",
  name: "Board",
  options: [
    { key: "size", name: "Size", values: values("small", "large") },
    { key: "sides", name: "Sides", values: values("single", "double") },
  ],
};
const now = { id: "board", variant: { size: "large", sides: "gone" } };
const guess = {
  lineId: "line",
  choice: { size: "large" },
  from: { size: "size" },
  answers: { print: { machine: "latex" } },
  sizeDiffers: { width_mm: 700, height_mm: 500 },
} as const;

test("another product starts at its first values, the same one as the line has it", () => {
  expect(firstChoice(product, { id: "banner", variant: now.variant }).variant).toEqual({
    size: "small",
    sides: "single",
  });
  expect(firstChoice(product, now).variant).toEqual({ size: "large", sides: "single" });
});

test("a late guess leaves what the user has picked and answered", () => {
  const first = firstChoice(product, {});
  expect(withGuess(first, product, guess)).toMatchObject({
    variant: { size: "large", sides: "single" },
    from: guess.from,
    sizeDiffers: guess.sizeDiffers,
  });

  const picked = withGuess(withValue(first, "sides", "double"), product, guess);
  expect(picked).toMatchObject({ variant: { size: "small", sides: "double" }, answers: guess.answers });
  expect([picked.from.size, picked.sizeDiffers]).toEqual([undefined, undefined]);

  const answers = { print: { machine: "flatbed" } };
  expect(withGuess({ ...first, answers }, product, guess).answers).toEqual(answers);
});

test("only the same product with the same choices and nothing answered changes nothing", () => {
  const same = firstChoice(product, now);
  expect(isAsItIs(product, now, same)).toBe(true);
  expect(isAsItIs(product, now, withValue(same, "size", "small"))).toBe(false);
  expect(isAsItIs(product, now, { ...same, answers: guess.answers })).toBe(false);
  expect(isAsItIs(product, { id: "banner" }, same)).toBe(false);
});
