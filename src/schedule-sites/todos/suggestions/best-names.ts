import type { TodoName } from "./names";
import { plain } from "./plain-words";

/** A name that may take the place of the text between `from` and `to`. */
export interface NameSuggestion {
  name: TodoName;
  from: number;
  to: number;
  /** Higher is better. */
  score: number;
}

interface Offer extends NameSuggestion {
  /** The name's place in the list, which decides between equals. */
  place: number;
}

/** Keeps the best few of all the names that match, each with its best score. */
export class BestNames {
  private readonly offers: Offer[] = [];
  private readonly typed: string;

  constructor(
    private readonly names: TodoName[],
    private readonly written: string[],
    private readonly before: string,
    private readonly max: number,
  ) {
    this.typed = plain(before);
  }

  /** False when it scores too little to be among them. */
  offer(place: number, from: number, score: number): boolean {
    const { offers, names, before, max } = this;
    const worst = offers[max];
    const name = names[place];
    if (!name || (worst && !isBetter(score, place, worst))) return false;
    const known = offers.find((other) => other.place === place);
    if (known && score <= known.score) return true;
    if (this.isWritten(place)) return true;
    if (known) offers.splice(offers.indexOf(known), 1);
    // They mostly come best first.
    let rank = offers.length;
    for (let other = offers[rank - 1]; other && isBetter(score, place, other); other = offers[rank - 1]) rank -= 1;
    offers.splice(rank, 0, { name, place, from, to: before.length, score });
    // One more than asked for, since the fix of a misspelling may take the place of the same word.
    offers.length = Math.min(offers.length, max + 1);
    return true;
  }

  /** The best, with the fix of a misspelling before its equals. A word that is offered twice stands where it is better. */
  list(fix?: NameSuggestion | ""): NameSuggestion[] {
    const ordered: NameSuggestion[] = this.offers.map(({ place: _place, ...suggestion }) => suggestion);
    if (fix) {
      const after = ordered.findIndex(({ score }) => score <= fix.score);
      ordered.splice(after < 0 ? ordered.length : after, 0, fix);
    }
    const isFirst = ({ name }: NameSuggestion, n: number) =>
      name.kind !== "word" || ordered.findIndex((other) => isSameWord(other.name, name)) === n;
    return ordered.filter(isFirst).slice(0, this.max);
  }

  /** Whether the whole name stands before the caret already. */
  private isWritten(place: number): boolean {
    const { typed, written } = this;
    const name = written[place] ?? "";
    return typed.endsWith(name) && !/[a-z0-9]/.test(typed.charAt(typed.length - name.length - 1));
  }
}

const isBetter = (score: number, place: number, than: Offer) =>
  score > than.score || (score === than.score && place < than.place);

const isSameWord = (one: TodoName, other: TodoName) =>
  one.kind === other.kind && plain(one.insert) === plain(other.insert);
