/** A text as it is compared: small letters without accents or punctuation. */
export const fold = (text: string): string =>
  text
    .normalize("NFD")
    .replace(/\p{M}/gu, "")
    .toLowerCase()
    .replace(/[^\p{L}\p{N}]+/gu, " ")
    .trim();

/** Whether every word of the search begins or stands inside one of the texts. */
export function matches(search: string, ...texts: unknown[]): boolean {
  const found = fold(texts.filter(Boolean).join(" "));
  return fold(search)
    .split(" ")
    .every((word) => found.includes(word));
}

/** How well a name fits a search, the best first: it is the name, begins it, begins a word of it, or stands in it. */
export function fitOf(search: string, name: string): number {
  const [sought, found] = [fold(search), fold(name)];
  const fits = [found === sought, found.startsWith(sought), ` ${found}`.includes(` ${sought}`), found.includes(sought)];
  const fit = fits.indexOf(true);
  return fit < 0 ? fits.length : fit;
}

/** Whether two names are much the same: they share most of their pairs of letters. */
export function isNear(one: string, other: string): boolean {
  const [a, b] = [pairs(one), pairs(other)];
  const shared = a.filter((pair) => b.includes(pair)).length;
  return (2 * shared) / (a.length + b.length) > 0.55;
}

const pairs = (text: string) => [...fold(text)].slice(1).map((letter, n) => fold(text)[n] + letter);
