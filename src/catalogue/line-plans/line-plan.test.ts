import type { LineItem } from "@/records/lines";
import { lineFacts, pickedPlan, withGuesses, withSuggestions, withValue } from "./line-plan";

const guess = { lineId: "board", choice: { size: "large" }, from: { size: "size" } } as const;

test("a late suggestion leaves the lines alone that were touched since it was asked for", () => {
  const asked = { banner: pickedPlan("banner") };
  const now = { ...asked, mesh: pickedPlan("fence") };
  const answer = { banner: pickedPlan("flag"), mesh: pickedPlan("shade"), board: pickedPlan("board") };
  expect(withSuggestions(now, asked, answer)).toEqual({ ...answer, mesh: now.mesh });
});

test("a late guess counts only for the pick that it was made for, and not over a chosen value", () => {
  const picked = { board: pickedPlan("board") };
  const guessed = { productId: "board", choice: guess.choice, from: guess.from };
  expect(withGuesses(picked, picked, [guess]).board).toMatchObject(guessed);
  // A tick says nothing of the choices.
  const ticked = { board: { ...picked.board, on: true } };
  expect(withGuesses(ticked, picked, [guess]).board).toMatchObject({ ...guessed, on: true });

  for (const now of [{ board: pickedPlan("board") }, { board: withValue(picked.board, "size", "small") }, {}])
    expect(withGuesses(now, picked, [guess])).toEqual(now);
});

test.each([
  [{ width_mm: 900, height_mm: 600, sided: "double" }, ["900 × 600", "double sided"]],
  [{ width_mm: 900, height_mm: 0, sided: "none" }, ["none sided"]],
  [undefined, []],
])("a line with %j says %j", (attributes, words) => {
  expect(lineFacts({ _id: "line", kind: "item", name: "Board", attributes } as LineItem)).toEqual(words);
});
