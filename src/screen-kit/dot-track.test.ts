import { shownSteps } from "./dot-track";

test.each([
  [10, 5, 4, 8],
  [10, 10, 0, 4],
  [7, 5, 3, 7],
  [7, 0, 0, 4],
  [6, 3, 0, 6],
])("of %i steps with %i done, those from %i to %i show", (total, done, from, to) => {
  expect(shownSteps(Array.from({ length: total }, (_, index) => index < done))).toEqual({ from, to });
});
