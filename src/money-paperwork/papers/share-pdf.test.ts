import { paperFileName } from "./share-pdf";

test.each([
  ["A/B: C", "A B C.pdf"],
  [' \\/:*?"<>| ', "Zovri.pdf"],
  ["x".repeat(200), `${"x".repeat(150)}.pdf`],
])("%s is the file %s", (name, file) => expect(paperFileName(name)).toBe(file));

test("a long name in another script still fits the phone's file system", () => {
  const name = paperFileName("看板".repeat(100));
  expect(new TextEncoder().encode(name).length).toBeLessThanOrEqual(255);
  expect(name).toMatch(/\.pdf$/);
});
