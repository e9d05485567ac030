import { lengthLabel, sizeLabel } from "./scan-words";

test.each([
  [0, "1 KB"],
  [1_048_576, "1 MB"],
  [1.5 * 1_073_741_824, "1.5 GB"],
])("%d bytes read %s", (bytes, words) => expect(sizeLabel(bytes)).toBe(words));

test.each([
  [undefined, ""],
  [0, ""],
  [42, "42 s"],
  [59.6, "1 min 00 s"],
  [119.7, "2 min 00 s"],
  [187, "3 min 07 s"],
])("%s seconds read “%s”", (seconds, words) => expect(lengthLabel(seconds)).toBe(words));
