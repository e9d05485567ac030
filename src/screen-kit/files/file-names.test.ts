import { pagesName, pageWord, safeName } from "./file-names";

test.each([
  ["a/b:c.pdf", "a-b-c.pdf"],
  ["..\\..\\secret.txt", "..-..-secret.txt"],
  [" Quote [final] 100%.pdf ", "Quote [final] 100%.pdf"],
  ["Two\nlines\u0000.txt", "Twolines.txt"],
  ["half an emoji \ud83d.png", "half an emoji .png"],
  ["   ", "attachment"],
  [".", "attachment"],
  ["\u0007..", "attachment"],
])("the file name %j is kept as %j", (name, safe) => {
  expect(safeName(name)).toBe(safe);
});

test("an over-long name is cut by its bytes, between characters, and keeps its extension", () => {
  const name = safeName(`${"😀".repeat(100)}.pdf`);
  expect(name).toBe(`${"😀".repeat(49)}.pdf`);
  expect(safeName("x".repeat(5000))).toBe("x".repeat(200));
});

test.each<[string, number[], string]>([
  ["Quote 12.pdf", [3], "Quote 12 (page 3).pdf"],
  ["Quote.PDF", [2, 1], "Quote (pages 2, 1).pdf"],
  ["logo.ai", [2], "logo.ai (page 2).pdf"],
  ["Quote.PDF", [], "Quote.PDF"],
])("of %s the pages %j are called %s", (name, pages, named) => {
  expect(pagesName(name, pages)).toBe(named);
});

test("an Illustrator file has artboards", () => {
  expect([pageWord("logo.AI"), pageWord("logo.ai.pdf")]).toEqual(["Artboard", "Page"]);
});
