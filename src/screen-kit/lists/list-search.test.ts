import { fold, score, search } from "./list-search";

it.each([
  ["Café Nero!", "cafe nero"],
  ["  O'Brien -- Ñandú 3mm ", "o brien nandu 3mm"],
  ["Привет, 世界", "привет 世界"],
  ["!!", ""],
])("folds %p", (text, folded) => expect(fold(text)).toBe(folded));

it.each([
  ["cafe", "Café Nero", 4],
  ["Café Nero", "Café Nero", 4],
  ["nero", "Café Nero", 3],
  ["ero", "Café Nero", 2],
  ["fene", "Café Nero", 2],
  ["big sign", "Big Signs Ltd", 4],
  ["signs big", "Big Signs Ltd", 3],
  ["3mm acrylic", "Acrylic 3mm", 3],
  ["crylic", "Acrylic 3mm", 2],
  ["acrilic", "Acrylic 3mm", 1],
  ["acrylc", "Acrylic 3mm", 1],
  ["acryllic", "Acrylic 3mm", 1],
  ["arcylic", "Acrylic 3mm", 0],
  ["corfute", "Corflute 5mm", 1],
  ["corflue", "Corflute 5mm", 1],
  ["corflu", "Corflutes", 4],
  ["coflu", "Corflutes", 1],
  ["conflu", "Corflutes", 0],
  ["vinl", "Vinyl", 0],
  ["vinyl x", "Vinyl", 0],
  ["obrien", "O'Brien", 2],
  ["O'Brien", "obrien", 2.5],
  ["-", "Vinyl", 1],
])("scores %p against %p", (query, text, points) => expect(score(query, [undefined, "", text])).toBe(points));

describe("search", () => {
  const rows = [
    { name: "Window frosting", customer: "Big Signs" },
    { name: "Signs for the window", customer: null },
    { name: "Shop window", customer: "Nguyen Dental" },
  ];
  const found = (query: string) =>
    search(rows, query, (row) => [row.customer, row.name]).map((row) => rows.indexOf(row));

  it("puts the best first and keeps the list's order among equals", () => {
    expect(found("signs")).toEqual([1, 0]);
    expect(found("window")).toEqual([0, 1, 2]);
    expect(found("shop")).toEqual([2]);
  });

  it("wants every word in one text", () => expect(found("frosting big")).toEqual([]));

  it.each(["", "  ", "!!"])("gives a copy of all rows for %p", (query) => {
    expect(search(rows, query, (row) => [row.name])).toEqual(rows);
    expect(search(rows, query, (row) => [row.name])).not.toBe(rows);
  });

  it("sees a text that has changed since the last letter", () => {
    const list = ["vinyl", "acrylic"];
    const texts = (text: string) => [text];
    expect(search(list, "vin", texts)).toEqual(["vinyl"]);
    expect(search(["acrylic", "vinyl", "vinyl wrap"], "vin", texts)).toEqual(["vinyl", "vinyl wrap"]);
  });
});
