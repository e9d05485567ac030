import { keptWhole } from "./flowing-text";

test.each([
  ["Logo and letters · Mon 21 Dec 2026", "Logo and letters_· Mon_21_Dec_2026"],
  ["Vinyl · 5400 × 2700 mm · 3 × $40.50", "Vinyl_· 5400_×_2700_mm_· 3_×_$40.50"],
  ["88 Macquarie Street, Sydney NSW 2000", "88 Macquarie Street, Sydney NSW_2000"],
  ["Last ran 3 days ago: it stopped", "Last ran 3_days_ago: it stopped"],
  ["2 × Menu board, 9:05 am", "2 × Menu board, 9:05_am"],
])("%s", (words, whole) => {
  expect(keptWhole(words).replaceAll("\u00a0", "_")).toBe(whole);
});
