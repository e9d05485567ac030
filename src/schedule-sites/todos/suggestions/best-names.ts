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
  private readonly written: string;

  constructor(
    private readonly names: TodoName[],
    private readonly before: string,
    private readonly max: number,
  ) {
    this.written = plain(before);
  }

  /** False when it scores too little to be among them. */
  offer(place: number, from: number, score: number): boolean {
    const { offers, names, before, max } = this;
    const worst = offers[max];
    const name = names[place];
    if (!name || (worst && !isBetter(score, place, worst))) return false;
    const known = offers.findIndex((other) => other.place === place);
    if (known >= 0 && score <= (offers[known]?.score ?? 0)) return true;
    if (this.isWritten(name)) return true;
    if (known >= 0) offers.splice(known, 1);
    const after = offers.findIndex((other) => isBetter(score, place, other));
    offers.splice(after < 0 ? offers.length : after, 0, { name, place, from, to: before.length, score });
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
  private isWritten({ insert }: TodoName): boolean {
    const name = plain(insert);
    return this.written.endsWith(name) && !/[a-z0-9]/.test(this.written.charAt(this.written.length - name.length - 1));
  }
}

const isBetter = (score: number, place: number, than: Offer) =>
  score > than.score || (score === than.score && place < than.place);

const isSameWord = (one: TodoName, other: TodoName) =>
  one.kind === other.kind && plain(one.insert) === plain(other.insert);
