type Texts = readonly (string | null | undefined)[];

/** What was typed, folded. A blank in front stands for the beginning of a word. */
interface Asked {
  all: string;
  words: { word: string; start: string }[];
}

/** A slip of the finger is forgiven in words of this length and longer. */
const FORGIVING_LENGTH = 5;

/** A text made comparable: no accents, no capitals, and one blank for whatever isn't a letter or a digit. */
export function fold(text: string): string {
  return text
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "")
    .toLowerCase()
    .replace(/[^\p{L}\p{N}]+/gu, " ")
    .trim();
}

/** How well a query matches the best of the texts: from 4 (the text begins with it) down to 0 (no match). */
export const score = (query: string, texts: Texts): number => bestScore(wordsOf(query), texts, 0);

/** The rows that match what was typed (fuzzy search), best first; all of them, in their order, while no word is typed. */
export function search<Row>(rows: readonly Row[], query: string, textsOf: (row: Row) => Texts): Row[] {
  const asked = wordsOf(query);
  if (!asked.words.length) return [...rows];

  const byScore = new Map<number, Row[]>();
  let index = 0;
  for (const row of rows) {
    const texts = textsOf(row);
    const points = bestScore(asked, texts, index);
    index += texts.length;
    const equals = byScore.get(points);
    if (equals) equals.push(row);
    else byScore.set(points, [row]);
  }
  byScore.delete(0);
  kept.length = Math.min(kept.length, index);
  return [...byScore].sort(([a], [b]) => b - a).flatMap(([, found]) => found);
}

function wordsOf(query: string): Asked {
  const folded = fold(query);
  return { all: ` ${folded}`, words: folded ? folded.split(" ").map((word) => ({ word, start: ` ${word}` })) : [] };
}

function bestScore({ all, words }: Asked, texts: Texts, index: number): number {
  if (!words.length) return 1;
  let best = 0;
  for (const text of texts) {
    const comparable = comparableAt(index++, text ?? "");
    if (comparable.startsWith(all)) return 4;
    best = Math.max(best, averagePoints(words, comparable));
  }
  return best;
}

function averagePoints(words: Asked["words"], comparable: string): number {
  let sum = 0;
  for (const { word, start } of words) {
    if (comparable.includes(word)) sum += comparable.includes(start) ? 3 : 2;
    else if (word.length >= FORGIVING_LENGTH && hasSlip(word, comparable)) sum += 1;
    else return 0;
  }
  return sum / words.length;
}

function hasSlip(word: string, comparable: string): boolean {
  // One slip leaves one half of the word whole, and looking for the halves is far quicker than comparing letters.
  const middle = word.length >> 1;
  if (!comparable.includes(word.slice(0, middle)) && !comparable.includes(word.slice(middle))) return false;
  const words = comparable.slice(1, comparable.indexOf("\n")).split(" ");
  return words.some((other) => oneSlip(word, other));
}

/** Whether the other word has a wrong letter, one too few, or one too many; in the last case it may go on. */
function oneSlip(word: string, other: string): boolean {
  if (other.length < word.length - 1) return false;
  let same = 0;
  while (same < word.length && word[same] === other[same]) same++;
  return other.length > word.length
    ? other.startsWith(word.slice(same), same + 1)
    : other.endsWith(word.slice(same + 1));
}

/** What the texts of the last search fold to: the next letter typed asks for the same ones, in the same order. */
const kept: { text: string; comparable: string }[] = [];

/** The folded text with a blank before each word, and on a second line without blanks. */
function comparableAt(index: number, text: string): string {
  const known = kept[index];
  if (known?.text === text) return known.comparable;
  const folded = fold(text);
  const comparable = ` ${folded}\n${folded.replaceAll(" ", "")}`;
  kept[index] = { text, comparable };
  return comparable;
}
