import { light, tint, toneColours } from "./theme-tokens";

it.each([
  ["#2B63C6", false, "#2657ae", "#2b63c61F"],
  ["#2B63C6", true, "#7c9edc", "#2b63c633"],
  ["#C62828", true, "#dc7a7a", "#c6282833"],
  ["#10B98180", false, "#0ea372", "#10b9811F"],
  ["red", true, "red", "red22"],
  ["#abc", false, "#abc", "#abc22"],
])("tints %s (dark: %s)", (colour, darkScheme, fg, bg) => {
  expect(tint(colour, darkScheme)).toEqual({ fg, bg });
});

it("draws an unknown tone as neutral", () => {
  for (const tone of ["neutral", "late", undefined])
    expect(toneColours(light, tone)).toEqual({ fg: "#4F5B6D", bg: "#EDF0F4" });
});
