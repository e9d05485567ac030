import { editDistance } from "./edit-distance";

/** How many slips are forgiven in a typed word. */
const slipsForgiven = ({ length }: string): number => (length < 4 ? 0 : length < 7 ? 1 : 2);

/** What a typed word earns beside a word of a name; 0 when they have nothing to do with each other. */
export function earned(typed: string, word: string, isLast: boolean): number {
  if (typed === word) return 3;
  if (isLast && word.startsWith(typed)) return typed.length > 1 ? 2.5 : 1.5;
  const forgiven = slipsForgiven(typed);
  if (!forgiven) return 0;
  if (editDistance(typed, word, forgiven) <= forgiven) return 1.6;
  // The misspelt beginning of a longer word.
  return isLast && word.length > typed.length && editDistance(typed, word.slice(0, typed.length), 1) <= 1 ? 1.3 : 0;
}

/** How well the typed words fit the best run of neighbouring words in a name; 0 when they fit nowhere. */
export function phraseScore(typed: readonly string[], words: readonly string[]): number {
  let best = 0;
  for (let start = 0; start + typed.length <= words.length; start += 1) {
    let sum = start === 0 ? 1 : 0;
    for (let n = 0; n < typed.length; n += 1) {
      const points = earned(typed[n] ?? "", words[start + n] ?? "", n === typed.length - 1);
      if (!points) sum = Number.NEGATIVE_INFINITY;
      sum += points;
    }
    best = Math.max(best, sum);
  }
  return best;
}
