/*
 * Holds the fixed contents of the sample documents and reads them back into what a viewer shows.
 * sampleDocument chooses by the ending of the name: markup for a letter, JSON for a workbook,
 * lines of values for a list. readDocument knows a list by its name, but the letter and the
 * workbook by comparing the whole content with the same constants, so both functions must go on
 * using the same text.
 */
import type { DriveReading, ReadingCell, ReadingSheet } from "../../../src/records/file-readings";

/**
 * Has no value of its own: the heading row spreads it into each cell and adds the word.
 */
const HEAD: ReadingCell = { b: true, bg: "#1E3A5F", fg: "#FFFFFF" };
const asNumber = (v: string, more: ReadingCell = {}): ReadingCell => ({ v, align: "right", ...more });

/**
 * These rows come to the total that is typed into the workbook: 6 × 48.00 + 4 × 52.00 + 2 × 61.50
 * = 288 + 208 + 123 = 619.00. Nothing adds them up, so a changed row needs a changed total.
 */
const flags: [what: string, colours: string, count: string, price: string][] = [
  ["Patrol flag, 900 × 750 mm", "Red over yellow", "6", "$48.00"],
  ["Surf craft flag, 900 × 750 mm", "Black and white quarters", "4", "$52.00"],
  ["Emergency evacuation flag, with sleeve and two eyelets", "Red and white quarters", "2", "$61.50"],
];

/** A workbook of two sheets: one with headings, colours and a total, one plain. */
const WORKBOOK: ReadingSheet[] = [
  {
    name: "Flags",
    widths: [30, 16, 8, 11],
    rows: [
      [{ v: "North Beach patrol flags, prices for the season", b: true }],
      [],
      ["What", "Colours", "Pieces", "Each"].map((v) => ({ ...HEAD, v })),
      ...flags.map(([what, colours, count, price]) => [
        { v: what },
        { v: colours },
        asNumber(count),
        asNumber(price, { align: "right" }),
      ]),
      [{ v: "Total, before GST", b: true }, {}, {}, asNumber("$619.00", { b: true, bg: "#FEF3C7" })],
    ],
  },
  {
    name: "Where they go",
    rows: [
      [{ v: "Main beach" }, { v: "4 flags" }],
      [{ v: "North end, beside the ramp" }, { v: "2 flags" }],
    ],
  },
];

/**
 * A cell without a value becomes an empty place, so the total's row reads "Total, before
 * GST,,,$619.00" and an empty row is an empty line.
 */
const asText = ({ name, rows }: ReadingSheet) =>
  [`# ${name}`, ...rows.map((row) => row.map(({ v = "" }) => v).join(","))].join("\n");

const LETTER = `<h1>Signs for North Beach</h1>
<p>Hello,</p>
<p>we want <b>forty beach signs</b> and six patrol flags before the season starts. The words on them are below; please
keep the order in which they stand.</p>
<table><tr><th>Sign</th><th>Words</th></tr>
<tr><td>1 to 20</td><td>Swim between the flags</td></tr>
<tr><td>21 to 40</td><td>No dogs on the beach from 9 am to 5 pm, October to April</td></tr></table>
<p>Our colours are on <a href="https://northbeach.example/colours">our page</a>.</p>
<p>Beatrix Lindqvist<br>North Beach Surf Club</p>`;

/**
 * Has 32 seats to a row, counted from 1: index 0 is row 1, seat 1; index 33 is row 2, seat 2,
 * Guest 34; the last, 639, is row 20, seat 32.
 */
const SEATS = ["Row,Seat,Who"]
  .concat(
    Array.from({ length: 640 }, (_, index) => `${1 + Math.floor(index / 32)},${1 + (index % 32)},Guest ${index + 1}`),
  )
  .join("\n");

/** What a sample document holds: what its reading is made from, since no sample needs the format itself. */
export function sampleDocument(name: string): string | undefined {
  if (/\.docx$/i.test(name)) return LETTER;
  if (/\.(xlsx|xlsm|xls|ods)$/i.test(name)) return JSON.stringify(WORKBOOK);
  return /\.[ct]sv$/i.test(name) ? SEATS : undefined;
}

/** Reads a sample document, or any list of values with commas between them. */
export function readDocument(name: string, content: string): DriveReading | undefined {
  // Comes first and looks at the name only, so a list with any content can be read.
  if (/\.[ct]sv$/i.test(name)) return { kind: "sheet", text: content };
  // The plain text is the letter with its tags taken out; rich keeps the markup.
  if (content === LETTER) return { kind: "doc", text: content.replace(/<[^>]*>/g, ""), rich: content };
  // Stringifying the unchanged constant gives the same text each time, which is what makes this
  // comparison work. Any other content gives undefined.
  const isWorkbook = content === JSON.stringify(WORKBOOK);
  return isWorkbook ? { kind: "sheet", text: WORKBOOK.map(asText).join("\n"), rich: content } : undefined;
}

export const sampleText = (name: string): string => `${name}

Fascia        3600 × 600 mm, 4200 mm above the footpath
Door          920 × 2100 mm, glass from 200 mm up
Window left   1800 × 2100 mm
Window right  2450 × 2100 mm, a downpipe in front of its right edge

Power is behind the left end of the fascia. Bring the long ladder: the awning can't be stood on.
`;
