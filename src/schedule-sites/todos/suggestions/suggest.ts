import { capitalised } from "@/records/capitalised";
import { BestNames, type NameSuggestion } from "./best-names";
import { indexNames, type NameIndex } from "./name-index";
import type { TodoName } from "./names";
import { plain, wordsIn } from "./plain-words";
import { SLIPS, STOP_WORDS } from "./trade-words";
import { earned, slipsForgiven } from "./word-match";
import type { Place } from "./word-tree";

const MOST_WORDS = 3;
/** For each typed word that a suggestion takes the place of. */
const FOR_EACH_WORD = 0.8;

const indexes = new WeakMap<TodoName[], NameIndex>();

function indexOf(names: TodoName[]): NameIndex {
  const index = indexes.get(names) ?? indexNames(names);
  indexes.set(names, index);
  return index;
}

/** What the words before the caret may be the beginning of, best first. */
export function suggest(text: string, names: TodoName[], caret = text.length, max = 5): NameSuggestion[] {
  // Also while nothing is typed yet, so that the first letter doesn't wait for it.
  const index = indexOf(names);
  const before = text.slice(0, caret);
  if (!before || /\s$/.test(before) || /^[a-z0-9]/i.test(text.slice(caret, caret + 1))) return [];
  const best = new BestNames(names, index.written, before, max);
  const starts = lastStarts(before);

  for (let count = starts.length; count > 0; count -= 1) {
    const from = starts[count - 1] ?? 0;
    const typed = wordsIn(before.slice(from));
    const [first = ""] = typed;
    if (typed.length !== count || STOP_WORDS.has(first)) continue;
    if (count > 1) offerPhrase(typed, from, index, best);
    else if (first.length > 1) offerWord(first, from, index, best);
  }

  const token = before.slice(starts[0]);
  const fix = SLIPS.get(plain(token).replace(/[^a-z]/g, ""));
  return best.list(fix && { name: meant(fix, token), from: starts[0] ?? 0, to: caret, score: 2 });
}

/** Names that hold the typed words one after another. */
function offerPhrase(typed: string[], from: number, { words }: NameIndex, best: BestNames): void {
  const [first = ""] = typed;
  const offer = (places: Place[]) => {
    for (const { name, bonus, words: ofName, at } of places) {
      const score = phraseScore(typed, ofName, at);
      if (score) best.offer(name, from, score + bonus + FOR_EACH_WORD * typed.length);
    }
  };
  offer(words.of(first));
  const slips = slipsForgiven(first);
  if (slips) words.near(first, slips).forEach(offer);
}

/** Names with a word that begins like the typed one. */
function offerWord(typed: string, from: number, index: NameIndex, best: BestNames): void {
  const { words, initials, codes, numbers, tradeWords } = index;
  // Those that follow in the list have no higher bonus, so the first that is too low ends it.
  const offer = (earns: number) => (places: Place[]) =>
    places.every(({ name, bonus }) => best.offer(name, from, earns + bonus + FOR_EACH_WORD));
  offer(3)(words.of(typed));
  offer(2.5)(words.from(typed));
  offer(3.5)(initials.of(typed));
  if (/\d/.test(typed)) {
    offer(5)(codes.of(typed));
    offer(4.5)(numbers.of(typed));
    if (typed.length > 2) offer(3)(codes.from(typed));
    offer(3)(numbers.from(typed));
  }
  const slips = slipsForgiven(typed);
  if (slips) {
    words.near(typed, slips).forEach(offer(1.6));
    words.nearFrom(typed).forEach(offer(1.3));
  }
  if (typed.length < 3) return;
  for (const { word, name } of tradeWords)
    if (word !== typed && word.startsWith(typed)) best.offer(name, from, 1 + typed.length / word.length);
}

/** Takes a suggestion into the text, with a blank after it. */
export function accept(text: string, { name: { insert }, from, to }: NameSuggestion): { text: string; caret: number } {
  const after = text.slice(to);
  const blank = after.startsWith(" ") ? "" : " ";
  return { text: `${text.slice(0, from)}${insert}${blank}${after}`, caret: from + insert.length + 1 };
}

/** The word that a known misspelling stands for, with a capital where it was typed with one. */
function meant(fix: string, token: string): TodoName {
  const word = /^[A-Z]/.test(token) ? capitalised(fix) : fix;
  return { kind: "word", id: `slip:${fix}`, insert: word, label: word, hint: `for “${token}”` };
}

/** Where the last words begin, the very last one first. */
function lastStarts(before: string): number[] {
  const starts: number[] = [];
  for (let place = before.length; place > 0 && starts.length < MOST_WORDS; place -= 1)
    if (/\S/.test(before.charAt(place - 1)) && (place === 1 || /\s/.test(before.charAt(place - 2))))
      starts.push(place - 1);
  return starts;
}

/** What typed words earn beside those of a name from one of them on; 0 when one doesn't fit. */
function phraseScore(typed: string[], words: string[], at: number): number {
  let sum = 0;
  // The last ones first: most names fall through there, and the first word is known to fit.
  for (let n = typed.length - 1; n >= 0; n -= 1) {
    const word = words[at + n];
    const earns = word === undefined ? 0 : earned(typed[n] ?? "", word, n === typed.length - 1);
    if (!earns) return 0;
    sum += earns;
  }
  return sum;
}
