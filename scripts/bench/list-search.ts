/*
 * Times one keystroke in the list search, in this process and without a page. It makes up 10,000
 * lines, searches them once cold, then with each longer beginning of four typed texts. Each
 * beginning counts as the middle of five runs, so a single hiccup doesn't set the worst figure.
 */
import { search } from "@/screen-kit/lists/list-search";

const ROWS = 10_000;
const ROUNDS = 5;
const TYPED = ["acrilic panel", "obrien dental", "Café", "vynil wrap 1200"];

const THINGS =
  "Acrylic Corflute Vinyl Aluminium Lightbox Pylon Banner Window Vehicle Shopfront Café Reception Fabricated Neon Totem Fascia Wayfinding".split(
    " ",
  );
const FORMS = "panel sign lettering wrap frosting decal print stand hoarding flag sticker".split(" ");
const PEOPLE =
  "O'Brien Nguyen Müller Papadopoulos Harbour Northside Westfield Singh Kowalski Bäcker Smith Marrickville".split(" ");
const TRADES = "Dental|Bakery|& Sons Pty Ltd|Physiotherapy|Property Group|Café|Motors|Public School|Homewares".split(
  "|",
);

interface Line {
  name: string;
  customer: string;
  code: string;
}

/** One letter more on a list of 10,000 lines with three texts each. */
export function listSearchSpeed(): string[] {
  const lines = inventedLines();
  const find = (query: string) => search(lines, query, (line) => [line.name, line.customer, line.code]);

  // Has to come before the other searches, as only the first one meets code that hasn't run yet.
  const first = timed(() => find("a"));
  // "acrilic panel" gives 13 queries: "a", "ac", "acr" and so on to the whole.
  const keystrokes = TYPED.flatMap((text) => [...text].map((_, i) => text.slice(0, i + 1)));
  const times = keystrokes.map((query) => median(ROUNDS, () => find(query))).sort(ascending);

  return [
    `List search, ${ROWS.toLocaleString("en-AU")} rows of three texts, one keystroke (aim: under 16 ms)`,
    `  ${summary(times)}; the very first ${ms(first)}`,
  ];
}

function inventedLines(): Line[] {
  // A fixed start gives the same lines in every run. The modulus is prime, so the seed never falls
  // to 0, and the product stays below 2^53, so it is exact. The first pick is 48,271 % 17 = 8,
  // "Vehicle".
  let seed = 1;
  const pick = (words: string[]) => {
    seed = (seed * 48_271) % 2_147_483_647;
    return words[seed % words.length];
  };
  return Array.from({ length: ROWS }, (_, i) => ({
    name: `${pick(THINGS)} ${pick(FORMS)} ${600 + (i % 40) * 50} × ${300 + (i % 7) * 100}`,
    customer: `${pick(PEOPLE)} ${pick(TRADES)}`,
    code: `JP${10_000 + i}`,
  }));
}

function timed(work: () => unknown): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

const ascending = (a: number, b: number) => a - b;
/**
 * Right only for a sorted list: of five times it takes index 2, and of none it gives 0.
 */
const middle = (sorted: number[]) => sorted[sorted.length >> 1] ?? 0;
const median = (rounds: number, work: () => unknown) =>
  middle(Array.from({ length: rounds }, () => timed(work)).sort(ascending));
const ms = (time = 0) => `${time.toFixed(1)} ms`;
const summary = (sorted: number[]) => `${ms(middle(sorted))} in the middle, ${ms(sorted.at(-1))} at most`;

if (require.main === module) console.log(listSearchSpeed().join("\n"));
