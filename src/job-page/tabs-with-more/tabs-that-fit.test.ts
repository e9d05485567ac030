import { tabsThatFit } from "./tabs-that-fit";

// Five tabs of 80 with gaps of 24 take 496, and the row keeps 40 free at its sides.
const tabs = [80, 80, 80, 80, 80];

test.each([
  { row: 536, selected: 0, fit: 5, what: "all fit to the point" },
  { row: 535, selected: 0, fit: 4, what: "the last one makes room for More" },
  { row: 360, selected: 1, fit: 2, what: "More takes 60 and each tab 104" },
  { row: 360, selected: 4, fit: 2, what: "More with a short hidden name" },
  { row: 327, selected: 4, fit: 1, what: "the hidden tab's name needs 100 in place of 60" },
  { row: 200, selected: 0, fit: 0, what: "not even the first tab fits" },
  { row: 328, selected: -1, fit: 2, what: "no tab is selected" },
])("$row wide with tab $selected selected shows $fit: $what", ({ row, selected, fit }) => {
  expect(tabsThatFit({ row, tabs, more: 40 }, selected)).toBe(fit);
});
