import type { PagesHint } from "@/records/artwork-pages";
import { hintChoices, hintQuestion, sideOrders } from "./hint-words";
import { choicesAfter, piecesFrom, pieceWords } from "./mixed-pages";

const hint = (given: Partial<PagesHint>): PagesHint => ({
  kind: "make_parts",
  fileId: "f",
  fileName: "Signs.pdf",
  pages: 2,
  parts: 0,
  ...given,
});

test.each<[Partial<PagesHint>, RegExp, string[]]>([
  [
    { doubleSided: true },
    /^This file has 2 pages\. Is it double sided,/,
    ["Page 1 on the front, page 2 on the back.", "Make 2 parts", "Use one page"],
  ],
  [
    { pages: 6, doubleSided: true },
    /^This file has 6 pages\./,
    ["3 parts, each with a front and a back.", "Make 6 parts", "A mix", "Use one page"],
  ],
  [{ pages: 3 }, /A part for each page, or just one page\?$/, ["Make 3 parts", "A mix", "Use one page"]],
  [
    { kind: "mismatch", pages: 4, parts: 2, doubleSided: true },
    /^4 pages, 2 parts\. Is each part double sided\?$/,
    ["Each part gets a front and a back from the pages."],
  ],
  [{ kind: "mismatch", pages: 5, parts: 1 }, /^5 pages, 1 part\.$/, []],
])("of %j it asks %p and offers %j", (given, question, offers) => {
  expect(hintQuestion(hint(given))).toMatch(question);
  const choices = hintChoices(hint(given)).map(({ key, title, detail }) => (key === "double" ? detail : title));
  expect(choices).toEqual(offers);
});

test("parts can have their backs first, too; a line of one piece has two ways", () => {
  expect([sideOrders(2), sideOrders(1)].map((orders) => orders.length)).toEqual([4, 2]);
});

test("in a mix a page has one back, and pages that aren't used make nothing", () => {
  const answers = ["own", "back of 1", "own", "unused"];
  expect(choicesAfter(answers.slice(0, 3)).map(({ label }) => label)).toEqual([
    "A part of its own",
    "The back of page 3",
    "Not used",
  ]);
  expect(piecesFrom(answers).map(pieceWords)).toEqual(["Pages 1 and 2: one part, double sided", "Page 3: one part"]);
});
