import { barcode } from "./barcode";
import { escaped } from "./page";

const BRACKETS = /[()\\]/g;

/** The font knows the letters of Western Europe: others lose their accents. Dashes and curly quotes are written plainly. */
const inFont = (text: string): string =>
  text
    .replace(/[–—−]/g, "-")
    .replace(/[“”]/g, '"')
    .replace(/[‘’]/g, "'")
    .replace(/[^ -~\u00a0-\u00ff]+/g, (others) => others.normalize("NFKD").replace(/\p{M}/gu, ""))
    .replace(/[^ -~\u00a0-\u00ff]/gu, "?")
    .replace(BRACKETS, "\\$&");

const write = (text: string, x: number, y: number, size: number): string =>
  `BT /F1 ${size} Tf ${x} ${y} Td (${inFont(text)}) Tj ET`;

/** A PDF with a page for each drawing. */
function pdfOf(drawings: readonly string[]) {
  const pageObject = (index: number) => 4 + index * 2;
  const objects = [
    "<</Type/Catalog/Pages 2 0 R>>",
    `<</Type/Pages/Count ${drawings.length}/Kids[${drawings.map((_, index) => `${pageObject(index)} 0 R`).join(" ")}]>>`,
    "<</Type/Font/Subtype/Type1/BaseFont/Helvetica/Encoding/WinAnsiEncoding>>",
    ...drawings.flatMap((drawing, index) => [
      `<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Resources<</Font<</F1 3 0 R>>>>/Contents ${pageObject(index) + 1} 0 R>>`,
      `<</Length ${drawing.length}>>stream\n${drawing}\nendstream\n`,
    ]),
  ];
  let pdf = "%PDF-1.4\n";
  const places = objects.map((object, index) => {
    const place = pdf.length;
    pdf += `${index + 1} 0 obj${object}endobj\n`;
    return `${String(place).padStart(10, "0")} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join("")}`;
  return Buffer.from(
    `${pdf}${table}trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${pdf.length}\n%%EOF\n`,
    "latin1",
  );
}

/** A PDF with a line of text on each page. */
export const smallPdf = (lines: readonly string[]) => pdfOf(lines.map((line) => write(line, 60, 760, 24)));

/** Words, and an amount at the right edge. */
export type PaperRow = readonly [words: string, amount?: string];

const TEXT = 10;
const LEADING = 17;
const ROWS_ON_A_PAGE = 40;
const LONGEST = 82;
const RIGHT_EDGE = 540;

/** Figures are all of one width in this font, and what stands between them half as wide. */
const widthOf = (amount: string): number =>
  [...amount].reduce((width, letter) => width + (/[.,]/.test(letter) ? 0.278 : 0.556), 0) * TEXT;

/** Long words go on in rows of their own. */
function wrapped([words, amount]: PaperRow): PaperRow[] {
  const [first = "", ...others] = words.match(new RegExp(`.{1,${LONGEST}}(?=\\s|$)|.{${LONGEST}}`, "g")) ?? [];
  return [[first, amount], ...others.map((more): PaperRow => [more.trim()])];
}

/** A heading, and under it one row after the other; in the top corner a number as a barcode. */
export type Paper = readonly [title: string, rows: readonly PaperRow[], code?: number];

type Placed = Parameters<typeof write>;

/** What stands where on each page. */
function pagesOf([title, content]: Paper): Placed[][] {
  const rows = content.flatMap(wrapped);
  return Array.from({ length: Math.max(1, Math.ceil(rows.length / ROWS_ON_A_PAGE)) }, (_, page) => [
    [page ? `${title}, page ${page + 1}` : title, 55, 780, 16],
    ...rows.slice(page * ROWS_ON_A_PAGE, (page + 1) * ROWS_ON_A_PAGE).flatMap(([words, amount = ""], place) => {
      const y = 745 - place * LEADING;
      const both: Placed[] = [
        [words, 55, y, TEXT],
        [amount, Math.round(RIGHT_EDGE - widthOf(amount)), y, TEXT],
      ];
      return both.filter(([text]) => text);
    }),
  ]);
}

/** A barcode above the heading, at the right edge. */
function codeOn(number: number): string {
  const { bars, width } = barcode(number);
  return `${bars.map(([at, wide]) => `${RIGHT_EDGE - width + at} 800 ${wide} 24 re`).join(" ")} f`;
}

/** A PDF as it would be printed. */
export const paperPdf = (paper: Paper) => {
  const [, , code] = paper;
  const pages = pagesOf(paper).map((page) => page.map((placed) => write(...placed)).join("\n"));
  return pdfOf(code === undefined ? pages : pages.map((page) => `${page}\n${codeOn(code)}`));
};

/** A picture of one of its pages. */
export function paperPicture(paper: Paper, page: number): string {
  const texts = (pagesOf(paper)[page - 1] ?? []).map(
    ([text, x, y, size]) => `<text x="${x}" y="${842 - y}" font-size="${size}">${escaped(text)}</text>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1190" height="1684" viewBox="0 0 595 842"
    font-family="Helvetica, Arial, sans-serif"><rect width="595" height="842" fill="#fff"/>${texts.join("")}</svg>`;
}

/** How many pages a PDF has, as far as its plain text tells; any other file counts as one. */
export const pageCount = (bytes: Uint8Array): number =>
  Buffer.from(bytes)
    .toString("latin1")
    .match(/\/Type\s*\/Page(?!s)/g)?.length ?? 1;
