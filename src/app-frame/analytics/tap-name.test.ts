import { nameTheTap } from "./tap-name";

const tapOn = (...elements: unknown[]) => ({ event: "$autocapture", properties: { $elements: elements } });
const icon = { tag_name: "Icon" };
const filler = Array.from({ length: 11 }, () => icon);

it.each([
  [
    "the label before the text, from the inside out",
    [{ $el_text: "Save" }, { tag_name: "Button", attr__accessibilityLabel: "Save, 2 lines" }, { tag_name: "Row" }],
    { tapped: "Save, 2 lines", control: "Button" },
  ],
  ["the text where there is no label", [icon, { $el_text: "Fascia" }, { attr__testID: "line" }], { tapped: "Fascia" }],
  ["the test id as a last resort", [icon, { attr__testID: "line" }], { tapped: "line" }],
  ["a long label, cut", [{ attr__accessibilityLabel: "x".repeat(130) }], { tapped: "x".repeat(120) }],
  ["nothing that lies far out", [...filler, icon, { tag_name: "Row", $el_text: "Job" }], {}],
  ["elements that can't be read", [null, 7], {}],
])("names a tap by %s", (_, elements, names) => {
  expect(nameTheTap(tapOn(...elements)).properties).toEqual({ $elements: elements, ...names });
});

it("leaves other events, and taps without elements, as they are", () => {
  const opened = { event: "alert opened", properties: { $elements: [{ $el_text: "Save" }] } };
  expect(nameTheTap(opened)).toBe(opened);
  const bare = { event: "$autocapture" };
  expect(nameTheTap(bare)).toBe(bare);
});
