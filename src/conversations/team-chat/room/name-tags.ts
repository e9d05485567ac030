import { WORD_NAMES } from "./word-names";

interface Person {
  id: string;
  name: string;
}

interface Span {
  start: number;
  end: number;
}

/** Somebody of the team whom a text names, and where. */
export interface NameTag {
  person: Person;
  spans: Span[];
}

const SHORTEST = 3;

/** Marks, links, addresses and names that have their "@" already. */
const NOT_SAID = [/<@[^\s>]*>/g, /\[\[[\s\S]*?\]\]/g, /https?:\/\/\S*/gi, /@[^\s@]*/g];

/** Who is named in a text without an "@". Where two share a first name, only the full name tells them apart. */
export function findNameTags(text: string, people: Person[], skip: ReadonlySet<string> = new Set()): NameTag[] {
  if (!text.trim()) return [];
  // As long as before, so that the places stay right.
  const said = NOT_SAID.reduce((left, mark) => left.replace(mark, (cut) => " ".repeat(cut.length)), text);
  const firstNames = people.map(({ name }) => firstOf(name).toLowerCase());
  const sought = people.filter(({ id, name }) => !skip.has(id) && name.trim());
  const spans = new Map<Person, Span[]>();
  const taken: Span[] = [];

  function take(person: Person, words: string[], isName: (found: string) => boolean = () => true) {
    for (const { 0: found, index: start } of said.matchAll(asWords(words))) {
      const end = start + found.length;
      if (!isName(found) || taken.some((other) => start < other.end && end > other.start)) continue;
      taken.push({ start, end });
      spans.set(person, [...(spans.get(person) ?? []), { start, end }]);
    }
  }

  for (const person of sought) {
    const words = person.name.trim().split(/\s+/);
    if (words.length > 1 && person.name.trim().length >= SHORTEST) take(person, words);
  }
  for (const person of sought) {
    const first = firstOf(person.name);
    const key = first.toLowerCase();
    const isShared = firstNames.filter((name) => name === key).length > 1;
    if (first.length < SHORTEST || isShared || !/^\p{L}/u.test(first)) continue;
    take(person, [first], WORD_NAMES.has(key) ? startsLarge : undefined);
  }

  return [...spans]
    .map(([person, found]) => ({ person, spans: found.sort((a, b) => a.start - b.start) }))
    .sort((a, b) => startOf(a) - startOf(b));
}

const startOf = ({ spans }: NameTag) => spans[0]?.start ?? 0;

const firstOf = (name: string) => name.trim().split(/\s+/)[0] ?? "";

const startsLarge = (found: string) => found.charAt(0) !== found.charAt(0).toLowerCase();

const asWords = (words: string[]) =>
  new RegExp(
    `(?<![\\p{L}\\p{N}_@'‘’-])${words.map((word) => word.replace(/[\\^$.*+?()[\]{}|/]/g, "\\$&")).join("\\s+")}(?![\\p{L}\\p{N}_])`,
    "giu",
  );

/** Puts what `tokenFor` gives in every place where somebody is named. */
export function applyNameTags(text: string, tags: NameTag[], tokenFor: (person: Person) => string): string {
  const places = tags.flatMap(({ person, spans }) => spans.map((span) => ({ ...span, token: tokenFor(person) })));
  return places
    .sort((a, b) => b.start - a.start)
    .reduce((now, { start, end, token }) => now.slice(0, start) + token + now.slice(end), text);
}

/** "Mei", "Mei and Dan", "Mei, Dan and Ali". */
export function namesSaid(tags: NameTag[]): string {
  const names = tags.map(({ person }) => firstOf(person.name));
  const last = names.pop() ?? "";
  return names.length ? `${names.join(", ")} and ${last}` : last;
}
