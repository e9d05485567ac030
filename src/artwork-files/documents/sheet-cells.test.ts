import type { ReadingCell } from "@/records/file-readings";
import { columnWidths, placedCells, sheetsOf } from "./sheet-cells";

const names = (reading: { text?: string; rich?: string }) =>
  sheetsOf({ kind: "sheet", ...reading }).map(({ name, rows }) => [name, rows.length]);

test.each([
  ["values without a heading", { text: "a,b\r\nc,d\r\n" }, [["Sheet", 2]]],
  [
    "two sheets in words",
    { text: "loose\n# Flags\na,b\n# Prices\n" },
    [
      ["Sheet", 1],
      ["Flags", 1],
      ["Prices", 0],
    ],
  ],
  [
    "a workbook",
    { text: "a", rich: '[{"name":"Flags","rows":[[],null]},{}]' },
    [
      ["Flags", 2],
      [undefined, 0],
    ],
  ],
  ["a workbook that came broken", { text: "a", rich: '[{"name"' }, [["Sheet", 1]]],
  ["a workbook without sheets", { text: "a", rich: "[]" }, [["Sheet", 1]]],
])("the sheets of %s", (_what, reading, sheets) => expect(names(reading)).toEqual(sheets));

test("columns are as wide as the workbook says, within what a phone takes", () => {
  const row: ReadingCell[] = [{}, {}, {}, {}, {}];
  expect(columnWidths({ rows: [], widths: [40, 3, 5, 0] }, [[{}], row])).toEqual([280, 48, 50, 110, 110]);
});

test.each<[string, (ReadingCell | null)[], number[]]>([
  ["over empty cells", [{ v: "Total" }, {}, null, { v: "12" }], [300, 100]],
  ["up to a coloured one", [{ v: "Total" }, {}, { bg: "#ff0" }, { v: "12" }], [200, 100, 100]],
  ["to the last column", [{}, { v: "Total" }], [100, 300]],
])("words run on %s", (_where, row, widths) =>
  expect(placedCells(row, [100, 100, 100, 100]).map(({ width }) => width)).toEqual(widths),
);
