import { counted, inDigits } from "./counted";

test.each([
  [0.1 + 0.2 + 3, "3.3 units"],
  [0.1 * 3 - 0.3, "0 units"],
  [0.7 + 0.2 + 0.1, "1 unit"],
  [1 / 3, "0.333 units"],
  [undefined, "0 units"],
])("%p is written %s", (count, words) => expect(counted(count, "unit")).toBe(words));

test.each([
  [2.755, 2, "2.76"],
  [-2.5, 0, "-3"],
  [-1e-9, 2, "0"],
  [1200, 0, "1200"],
  ["12.50", 3, "12.5"],
  [9300675024235, 6, "9300675024235"],
])("%p to %i places is %s", (number, places, digits) => expect(inDigits(number, places)).toBe(digits));
