import type { PagePiece } from "@/records/artwork-pages";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";

/** What each page of a mix was said to be so far, from the first one: a key of `choicesAfter`. */
type Answers = readonly string[];

const OWN = "own";
const backOf = (page: number) => `back of ${page}`;

const fronts = (answers: Answers): number[] => answers.flatMap((answer, index) => (answer === OWN ? index + 1 : []));

/** What the next page can be. A page that has its back by now gets no other. */
export const choicesAfter = (answers: Answers): ChooserOption[] => [
  { key: OWN, label: "A part of its own" },
  ...fronts(answers)
    .filter((page) => !answers.includes(backOf(page)))
    .map((page) => ({
      key: backOf(page),
      label: `The back of page ${page}`,
      subtitle: "That part is printed on both sides",
    })),
  { key: "unused", label: "Not used", subtitle: "Left out of the print file" },
];

/** The parts that the pages make. */
export const piecesFrom = (answers: Answers): PagePiece[] =>
  fronts(answers).map((page) => {
    const back = answers.indexOf(backOf(page)) + 1;
    return { pages: back ? [page, back] : [page], name: `Page ${page}`, quantity: 1 };
  });

export const pieceWords = ({ pages: [page, back] }: PagePiece): string =>
  back ? `Pages ${page} and ${back}: one part, double sided` : `Page ${page}: one part`;
