/** Where a word stands in one of the texts that a name is found by. */
export interface Place {
  /** The name's place in the list. */
  name: number;
  /** What the name scores beside what its words do. */
  bonus: number;
  /** The whole text, and where in it the word stands. */
  words: string[];
  at: number;
}

interface Branch {
  /** Its code, since numbers are compared faster than texts. */
  letter: number;
  /** A bit for each letter that comes next, since most searches end there. */
  next: number;
  /** A bit for each letter that comes after it. */
  below: number;
  /** How many letters the longest word goes on. */
  longest: number;
  branches: Branch[];
  /** Of the word that ends here, best first. */
  places: Place[];
  /** Of all words that go on from here: the best few names. */
  best: Place[];
}

/** More than are ever shown, since names that are written out already aren't offered. */
const BEST = 12;
const REMEMBERED = 50;

/** Shared, since most branches end no word and lead on to one letter alone. */
const NONE: never[] = [];

const branch = (letter: number): Branch => ({
  letter,
  next: 0,
  below: 0,
  longest: 0,
  branches: NONE,
  places: NONE,
  best: NONE,
});

const isBetter = (a: Place, b: Place) => b.bonus - a.bonus || a.name - b.name;

/** Words letter by letter, so that a search only meets those that can still match, however many there are. */
export class WordTree {
  private readonly root = branch(0);
  /** While a word is typed, those before it are looked for again with every letter. */
  private readonly remembered = new Map<string, Place[][]>();

  constructor(words: ReadonlyMap<string, Place[]>) {
    for (const [word, places] of words) {
      const letters = lettersFrom(word);
      let end = this.root;
      for (let at = 0; at < word.length; at += 1) {
        end.below |= letters[at] ?? 0;
        end.longest = Math.max(end.longest, word.length - at);
        let next = step(end, word.charCodeAt(at));
        if (!next) {
          next = branch(word.charCodeAt(at));
          end.next |= bitOf(word, at);
          if (end.branches.length) end.branches.push(next);
          else end.branches = [next];
        }
        end = next;
      }
      end.places = places.sort(isBetter);
    }
    gatherBest(this.root);
  }

  /** The places of exactly this word. */
  of = (word: string): Place[] => follow(this.root, word, 0)?.places ?? [];

  /** The best places of the words that begin like this. */
  from = (letters: string): Place[] => follow(this.root, letters, 0)?.best ?? [];

  /** The words that are at most so many slips away: a letter too many, missing, wrong, or swapped with its neighbour. */
  near(typed: string, slips: number): Place[][] {
    const known = this.remembered.get(typed);
    if (known) return known;
    const found = new Set<Place[]>();
    searchNear(this.root, { typed, letters: lettersFrom(typed), found }, 0, slips);
    if (this.remembered.size >= REMEMBERED) this.remembered.clear();
    const places = [...found];
    this.remembered.set(typed, places);
    return places;
  }

  /** The beginnings with one wrong letter, or two that are swapped. */
  nearFrom(typed: string): Place[][] {
    const found: Place[][] = [];
    let path: Branch | undefined = this.root;
    for (let at = 0; path && at < typed.length; at += 1) {
      const [letter, after] = [typed.charCodeAt(at), typed.charCodeAt(at + 1)];
      for (const other of path.branches) {
        if (other.letter === letter) continue;
        const swapped = other.letter === after ? step(other, letter) : undefined;
        for (const end of [follow(other, typed, at + 1), follow(swapped, typed, at + 2)]) if (end) found.push(end.best);
      }
      path = step(path, letter);
    }
    return found;
  }
}

const bitOf = (word: string, at: number): number => 1 << (word.charCodeAt(at) % 32);

/** The letters of a word from each of them on, as bits. */
function lettersFrom(word: string): number[] {
  const letters = [0];
  for (let place = word.length - 1; place >= 0; place -= 1) letters.push((letters.at(-1) ?? 0) | bitOf(word, place));
  return letters.reverse();
}

function gatherBest(from: Branch): Place[] {
  const { branches, places } = from;
  const parts = branches.map(gatherBest);
  if (places.length) parts.push(places);
  const [only = NONE] = parts;
  from.best = parts.length === 1 && (branches.length || places.length === 1) ? only : bestOf(parts.flat());
  return from.best;
}

/** A name that is found by several of its words counts once. */
function bestOf(places: Place[]): Place[] {
  const best = new Map<number, Place>();
  for (const place of places.sort(isBetter)) {
    if (!best.has(place.name)) best.set(place.name, place);
    if (best.size === BEST) break;
  }
  return [...best.values()];
}

/** The branch for the next letter. */
function step({ branches }: Branch, letter: number): Branch | undefined {
  for (const next of branches) if (next.letter === letter) return next;
  return undefined;
}

/** Where the typed letters from `at` on lead. */
function follow(start: Branch | undefined, typed: string, at: number): Branch | undefined {
  let end = start;
  for (let place = at; end && place < typed.length; place += 1)
    end = end.next & bitOf(typed, place) ? step(end, typed.charCodeAt(place)) : undefined;
  return end;
}

interface Search {
  typed: string;
  letters: number[];
  found: Set<Place[]>;
}

/** @param last A letter too many beside one that is missing is the same as a wrong one, which is looked for anyway. */
function searchNear(start: Branch, search: Search, at: number, slips: number, last?: "extra" | "missing"): void {
  const { typed, letters, found } = search;
  if (slips === 0) {
    const end = follow(start, typed, at);
    if (end?.places.length) found.add(end.places);
    return;
  }
  if (typed.length - at - start.longest > slips) return;
  // Each letter that is still to come and that no word has from here on is a slip.
  let absent = (letters[at] ?? 0) & ~start.below;
  for (let slip = 0; slip < slips; slip += 1) absent &= absent - 1;
  if (absent) return;

  const isAtEnd = at === typed.length;
  if (isAtEnd && start.places.length) found.add(start.places);
  if (!isAtEnd && last !== "missing") searchNear(start, search, at + 1, slips - 1, "extra");
  // With the last slip gone, the very next letter has to be right, as it seldom is.
  const isLastSlip = slips === 1;
  const here = isLastSlip && !isAtEnd ? bitOf(typed, at) : 0;
  const after = isLastSlip && at + 1 < typed.length ? bitOf(typed, at + 1) : 0;
  const letter = typed.charCodeAt(at);
  const second = typed.charCodeAt(at + 1);
  for (const next of start.branches) {
    const isSame = next.letter === letter;
    if (!isSame && last !== "extra" && (!here || next.next & here)) searchNear(next, search, at, slips - 1, "missing");
    if (isAtEnd) continue;
    if (isSame) searchNear(next, search, at + 1, slips);
    else {
      if (!after || next.next & after) searchNear(next, search, at + 1, slips - 1);
      const swapped = next.letter === second && step(next, letter);
      if (swapped) searchNear(swapped, search, at + 2, slips - 1);
    }
  }
}
