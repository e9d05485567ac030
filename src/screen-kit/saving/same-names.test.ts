import { sameNamesQuestion } from "./same-names";

const found = (count: number, ...names: string[]) => ({
  count,
  examples: names.map((name) => ({ name })),
  noun: "job",
  nouns: "jobs",
});
const renamed = { oldWords: "Acme", toName: "Acme Signs", pointsAt: false };

it("asks about several records by their field, and names some of them", () => {
  expect(sameNamesQuestion(found(5, "Gate", "Van", "Wall"), { ...renamed, label: "Customer" })).toEqual({
    title: "Change the 5 other jobs with customer “Acme” too?",
    message: "Gate\nVan\nWall\nand 2 more\n\nThey'll read Acme Signs, like this one.",
    action: "Change all 5",
  });
});

it("asks about a single one by its text", () => {
  expect(sameNamesQuestion(found(1, "Gate"), { ...renamed, pointsAt: true })).toEqual({
    title: "Change the other job that says “Acme” too?",
    message: "Gate\n\nIt'll point at Acme Signs, like this one.",
    action: "Change it too",
  });
});
