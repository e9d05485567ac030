import { channelsOf, contrast, mixed, READABLE } from "./contrast";
import { dark, light, type Palette, readableTint, tint, toneColours } from "./theme-tokens";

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

describe.each([
  ["light", light],
  ["dark", dark],
])("words can be read in the %s scheme", (scheme, palette) => {
  const channels = (colour: string) => channelsOf(colour) ?? [];
  const isReadable = ([ink, ground]: string[]) => contrast(channels(ink ?? ""), channels(ground ?? "")) >= READABLE;

  it("in its own colours", () => {
    const inks: (keyof Palette)[] = ["text", "muted", "primary", "danger", "warning", "success", "info"];
    const pairs = [
      ...inks.flatMap((ink) => [palette.bg, palette.card].map((ground) => [palette[ink], ground])),
      ...["primary", "danger", "warning", "success", "info", "neutral"].map((tone) => {
        const { fg, bg } = toneColours(palette, tone);
        return [fg, bg];
      }),
      ...[palette.input, palette.marked, palette.theirs].map((ground) => [palette.text, ground]),
      [palette.primaryText, palette.primaryFill],
      [palette.primaryText, palette.mine],
      [palette.card, palette.warning],
    ];
    expect(pairs.filter((pair) => !isReadable(pair))).toEqual([]);
  });

  it("in any colour that comes from data", () => {
    const steps = ["00", "33", "66", "99", "cc", "ff"];
    const colours = steps.flatMap((red) => steps.flatMap((green) => steps.map((blue) => `#${red}${green}${blue}`)));
    const unreadable = colours.filter((colour) => {
      const { fg, bg } = readableTint(colour, scheme === "dark");
      const fill = Number.parseInt(bg.slice(7), 16) / 255;
      return [palette.bg, palette.card].some(
        (ground) => contrast(channels(fg), mixed(channels(ground), channels(bg), fill)) < READABLE,
      );
    });
    expect(unreadable).toEqual([]);
  });
});
