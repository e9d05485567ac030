/*
 * Checks lengths in words, above all that 59.6 rounds to a full minute.
 */
import { lengthLabel } from "./scan-words";

test.each([
  [undefined, ""],
  [0, ""],
  [42, "42 s"],
  [59.6, "1 min 00 s"],
  [119.7, "2 min 00 s"],
  [187, "3 min 07 s"],
])("%s seconds read “%s”", (seconds, words) => expect(lengthLabel(seconds)).toBe(words));
