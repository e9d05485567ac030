import { namesFrom } from "@/schedule-sites/todos/suggestions/names";
import { suggest } from "@/schedule-sites/todos/suggestions/suggest";

const FEW = 50;
const MANY = 5_000;
const ROUNDS = 9;
const DIFFERENT_WORDS = 3_000;
const TYPED = [
  "ring Dave about the corflute for brightwater",
  "ask wilson to measure the lightbox tomorrow",
  "install the banner on 1042 with marello",
];
const SYLLABLES =
  "ba bri co da del fa fi gra ha in ja ka le li lo mar mi mo na no pa pe ra ro sa shi son ta ton tra wil wood";

/** One letter more in a to-do, with many names to suggest and with few. */
export function todoTypingSpeed(): string[] {
  const few = typist(FEW);
  const many = typist(MANY);
  // Turn by turn, so that whatever else this machine does befalls both.
  for (let round = 0; round < ROUNDS; round += 1) for (const { type } of [few, many]) type();
  const [short, long] = [few.letters(), many.letters()];
  const ms = (time: number) => `${time.toFixed(2)} ms`;
  return [
    `Typing a to-do, one letter with ${MANY.toLocaleString("en-AU")} names known (aim: under 16 ms)`,
    `  ${ms(long.most)} at most, ${ms(long.mean)} on average; with ${FEW} names ${ms(short.mean)}`,
    `  once, when the names arrive: ${many.first.toFixed(0)} ms`,
  ];
}

/** Somebody who types the same to-dos again and again, with so many names known. */
function typist(count: number) {
  const names = namesFrom(inventedNames(count));
  const first = timed(() => suggest("", names));
  const beginnings = TYPED.flatMap((text) => [...text].map((_, index) => text.slice(0, index + 1)));
  const times = beginnings.map((): number[] => []);
  return {
    first,
    type() {
      beginnings.forEach((text, index) => {
        times[index]?.push(timed(() => suggest(text, names, text.length, 6)));
      });
      // What was typed a while ago is looked for anew.
      for (let other = 0; other < 60; other += 1) suggest(`other${other}`, names);
    },
    /** The middle time of each letter: their mean, and the longest. */
    letters() {
      const middles = times.map((ofOne) => ofOne.sort((a, b) => a - b)[ofOne.length >> 1] ?? 0);
      return { mean: middles.reduce((sum, time) => sum + time, 0) / middles.length, most: Math.max(...middles) };
    },
  };
}

function inventedNames(count: number) {
  let seed = 1;
  const below = (end: number) => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed % end;
  };
  const syllables = SYLLABLES.split(" ");
  const word = () => Array.from({ length: 2 + below(3) }, () => syllables[below(syllables.length)]).join("");
  const words = Array.from({ length: DIFFERENT_WORDS }, word);
  const name = () => `${words[below(words.length)]} ${words[below(words.length)]}`;
  const half = Array.from({ length: count / 2 }, (_, n) => n);
  return {
    jobs: half.map((n) => ({
      id: `job-${n}`,
      name: name(),
      code: `JP${1000 + n}`,
      customer: name(),
      number: 1000 + n,
    })),
    staff: [],
    contacts: half.map((n) => ({ id: `contact-${n}`, name: name(), company: name() })),
  };
}

function timed(work: () => unknown): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

if (require.main === module) console.log(todoTypingSpeed().join("\n"));
