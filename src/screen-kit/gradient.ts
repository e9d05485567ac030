import type { ViewStyle } from "react-native";

/** A gradient as CSS writes it; from top to bottom, leaning a little, unless told otherwise. */
export const gradientCss = (colours: readonly string[], angle = 160) =>
  `linear-gradient(${angle}deg, ${colours.join(", ")})`;

/** Paints gradients, written as in CSS, over a plain colour. */
export function painted(colour: string | undefined, css: string): ViewStyle {
  // The browser preview knows it by its final name alone.
  const inPreview = { backgroundImage: css };
  return { backgroundColor: colour, experimental_backgroundImage: css, ...inPreview };
}

/** A box filled from the first colour to the last. */
export const gradient = (colours: readonly string[], angle?: number) =>
  painted(colours.at(-1), gradientCss(colours, angle));
