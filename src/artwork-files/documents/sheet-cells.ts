import type { DriveReading, ReadingCell, ReadingSheet } from "@/records/file-readings";
import { sum } from "@/words/sum";

/** Rows that a phone still shows at ease; the rest is for a larger screen. */
export const MOST_ROWS = 500;

const WIDTH = { least: 48, most: 280, usual: 110 };

/** The sheets of a workbook, with their colours where the server has read those. */
export function sheetsOf({ rich, text = "" }: DriveReading): ReadingSheet[] {
  const sheets = rich ? readSheets(rich) : [];
  return sheets.length > 0 ? sheets : sheetsInText(text);
}

function readSheets(rich: string): ReadingSheet[] {
  try {
    const sheets = JSON.parse(rich);
    if (!Array.isArray(sheets)) return [];
    return sheets.map((sheet) => ({ ...sheet, rows: (sheet?.rows ?? []).map((row?: ReadingCell[]) => row ?? []) }));
  } catch {
    return [];
  }
}

function sheetsInText(text: string): ReadingSheet[] {
  const sheets: ReadingSheet[] = [];
  for (const line of text.replace(/\r?\n$/, "").split(/\r?\n/)) {
    if (line.startsWith("# ")) sheets.push({ name: line.slice(2), rows: [] });
    else {
      if (sheets.length === 0) sheets.push({ name: "Sheet", rows: [] });
      sheets.at(-1)?.rows.push(line.split(",").map((v) => ({ v })));
    }
  }
  return sheets;
}

/** The widths of the columns in points, as many as the longest row has cells. */
export function columnWidths({ widths = [] }: ReadingSheet, rows: readonly ReadingCell[][]): number[] {
  const count = rows.reduce((most, row) => Math.max(most, row.length), 0);
  return Array.from({ length: count }, (_, column) => {
    const characters = widths[column];
    if (!characters) return WIDTH.usual;
    return Math.min(WIDTH.most, Math.max(WIDTH.least, Math.round(characters * 7.5 + 12)));
  });
}

interface PlacedCell extends ReadingCell {
  /** The column in which it begins. */
  column: number;
  width: number;
}

const isEmpty = (cell?: ReadingCell | null) => !cell?.v && !cell?.bg;

/** The cells of a row as they are drawn: words run on over the empty cells to their right. */
export function placedCells(row: readonly (ReadingCell | null)[], widths: readonly number[]): PlacedCell[] {
  const cells: PlacedCell[] = [];
  for (let column = 0; column < widths.length; ) {
    const cell = row[column];
    let end = column + 1;
    if (cell?.v) while (end < widths.length && isEmpty(row[end])) end += 1;
    const width = sum(widths.slice(column, end));
    cells.push({ ...cell, column, width });
    column = end;
  }
  return cells;
}
