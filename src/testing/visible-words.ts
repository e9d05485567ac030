import { screen } from "expo-router/testing-library";

type Drawn = ReturnType<typeof screen.toJSON>;
type Node = Extract<Drawn, { type: string }>;

/**
 * Every text on the screen in front, and every label, in one walk; what lies under it is left out. Much faster than a
 * question for each word where there are many screens.
 */
export function visibleWords(drawn: Drawn = screen.toJSON()): string[] {
  if (!drawn) return [];
  return [drawn].flat().flatMap(wordsOf);
}

function wordsOf({ type, props, children }: Node): string[] {
  if (props["aria-hidden"]) return [];
  const inside = children ?? [];
  const texts = inside.filter((child) => typeof child === "string");
  const words = [props.accessibilityLabel, props["aria-label"], props.title, type === "Text" && texts.join("")];
  return [
    ...words.filter((word) => typeof word === "string"),
    ...inside.flatMap((child) => (typeof child === "string" ? [] : wordsOf(child))),
  ];
}
