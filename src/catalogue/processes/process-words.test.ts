import type { Process, ProcessPrice } from "@/records/processes";
import { processColorName, processIconName } from "./process-look";
import { artworkNote, priceWords, processFacts } from "./process-words";

const laminate: Process = { _id: "laminate", name: "Laminate", type: "production", position: 1 };

test.each([
  ["$12/m²", { basis: "sqm", rate: 12 }],
  ["$12.50/m²", { basis: "sqm", rate: 12.5 }],
  ["$10 each", { basis: "each", rate: 10 }],
  ["$40/m of edge", { basis: "lm", rate: 40 }],
  ["$1,200/hour", { basis: "hour", rate: 1200 }],
  ["$40 a line", { basis: "run", rate: 40 }],
  ["$40", { basis: "by the moon", rate: 40 }],
  ["/m²", { basis: "sqm" }],
])("a price reads %s", (words, price) => {
  expect(priceWords(price as ProcessPrice)).toBe(words);
});

test.each([
  ["Production · $20/m² · 1 line", { price: { basis: "sqm", rate: 20 }, lines: 1 }, true],
  ["Production · 3 lines", { price: { basis: "sqm", rate: 20 }, lines: 3 }, false],
  ["Not used yet", { type: "sorcery", price: null }, true],
] as const)("a process is summed up as %s", (words, members, seesPrices) => {
  expect(processFacts({ ...laminate, ...members }, seesPrices)).toBe(words);
});

test.each([
  [undefined, { type: "install", artwork: true }],
  [/^Turn on Needs artwork/, { prints: true }],
  [/read Finishing/, { artwork: true }],
  [/read Printing/, { artwork: true, prints: true }],
])("what its lines get is told: %s", (words, members) => {
  const note = artworkNote({ ...laminate, ...members });
  if (words) expect(note).toMatch(words);
  else expect(note).toBeUndefined();
});

test("every process has a look, whatever it holds", () => {
  expect([undefined, "", "toString", "spray-can"].map(processIconName)).toEqual([
    "workflow",
    "workflow",
    "workflow",
    "spray-can",
  ]);
  expect([undefined, "constructor", "teal"].map(processColorName)).toEqual(["slate", "slate", "teal"]);
});
