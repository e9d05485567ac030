import type { TodoName } from "./names";
import { plain, wordsIn } from "./plain-words";
import { type Place, WordTree } from "./word-tree";

const KIND_WEIGHTS: Record<TodoName["kind"], number> = { staff: 0.6, job: 0.5, contact: 0.4, word: 0 };

type Places = Map<string, Place[]>;

function put(places: Places, word: string | undefined, place: Place): void {
  if (!word) return;
  const known = places.get(word);
  if (known) known.push(place);
  else places.set(word, [place]);
}

/** The names by what they are found by. */
export interface NameIndex {
  /** What each name looks like once it is written out. */
  written: string[];
  words: WordTree;
  initials: WordTree;
  codes: WordTree;
  numbers: WordTree;
  /** With their places in the list. */
  tradeWords: { word: string; name: number }[];
}

export function indexNames(names: TodoName[]): NameIndex {
  const words: Places = new Map();
  const initials: Places = new Map();
  const codes: Places = new Map();
  const numbers: Places = new Map();
  const tradeWords: NameIndex["tradeWords"] = [];
  for (const [name, { kind, insert, also = [], hint = "", initials: letters }] of names.entries()) {
    if (kind === "word") {
      tradeWords.push({ word: plain(insert), name });
      continue;
    }
    const weight = KIND_WEIGHTS[kind];
    for (const [n, text] of [insert, ...also].entries()) {
      const ofText = wordsIn(text);
      for (const [at, word] of ofText.entries())
        put(words, word, { name, bonus: weight + (at === 0 ? 1 : 0) - (n > 0 ? 0.5 : 0), words: ofText, at });
    }
    const whole = { name, bonus: weight, words: [], at: 0 };
    put(initials, letters, whole);
    if (kind !== "job") continue;
    put(codes, plain(hint.split(" · ")[0] ?? ""), whole);
    put(
      numbers,
      also.find((text) => /^\d+$/.test(text)),
      whole,
    );
  }
  return {
    written: names.map(({ insert }) => plain(insert)),
    words: new WordTree(words),
    initials: new WordTree(initials),
    codes: new WordTree(codes),
    numbers: new WordTree(numbers),
    tradeWords,
  };
}
