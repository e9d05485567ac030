import type { MaterialQuestion, ProposalLine } from "@/records/job-proposals";
import type { LineEstimate } from "@/records/line-plans";
import { NO_MATERIAL } from "@/records/material-picks";
import { stillTrue, withAiPrices, withSetUp } from "./late-answers";
import { answered, madeOf } from "./materials";

const board: ProposalLine = {
  name: "Board",
  material: "ACM",
  materialTypeId: "acm",
  materialOptions: { colour: "White" },
};
const flag: ProposalLine = { name: "Flag", material: "mesh" };
const asked = [board, flag];
const price = { total: 300 };
const colour: MaterialQuestion = { typeId: "acm", axisKey: "colour", name: "ACM", values: ["White", "Black"] };

test("an AI price lands on its line, unless that was changed while the AI was at it", () => {
  const prices = [{ index: 0, ...price }];
  const land = (now: ProposalLine[]) => withAiPrices(now, asked, [0, 1], prices).map(({ aiPrice }) => aiPrice);
  expect(land(asked)).toEqual([{ index: 0, ...price }, undefined]);
  expect(land(answered(asked, colour, "Black"))).toEqual([null, undefined]);
  expect(land([{ ...board, pastSkip: true }, flag])).toEqual([undefined, undefined]);
  expect(land([flag, board])).toEqual([undefined, undefined]);
  expect(withAiPrices(asked, asked, [1], prices)[0]).toBe(board);
});

test.each<[what: string, stays: boolean, change: (line: ProposalLine) => ProposalLine | undefined]>([
  [
    "the same material is picked again",
    true,
    (line) => madeOf(line, { ...NO_MATERIAL, typeId: "acm", options: { colour: "white" }, text: "Alu" }),
  ],
  ["another material is picked", false, (line) => madeOf(line, { ...NO_MATERIAL, text: "Foam" })],
  ["the colour stays", true, (line) => answered([line], colour, "White")[0]],
  ["another colour is chosen", false, (line) => answered([line], colour, "Black")[0]],
  [
    "the set-up only words it anew",
    true,
    (line) => withSetUp([line], [line], [{ ...board, material: "ACM White" }])[0],
  ],
  [
    "the set-up finds another one",
    false,
    (line) => withSetUp([line], [line], [{ ...board, materialTypeId: "foam" }])[0],
  ],
])("when %s, the AI price stays: %s", (_what, stays, change) => {
  expect(change({ ...board, aiPrice: price })?.aiPrice).toEqual(stays ? price : null);
});

test("a set-up leaves alone what the user has picked meanwhile", () => {
  const picked = madeOf(flag, { ...NO_MATERIAL, text: "Flag fabric" });
  const setUp = asked.map((line) => ({ ...line, material: "ACM White", materialTypeId: "acm" }));
  expect(withSetUp([board, picked], asked, setUp).map(({ material }) => material)).toEqual([
    "ACM White",
    "Flag fabric",
  ]);
});

test("a set-up for another customer takes off what came from an earlier job", () => {
  const likeBefore: ProposalLine = {
    ...flag,
    materialTypeId: "mesh",
    pastSteps: { past: { name: "Flag", job: "Fair" }, steps: [] },
  };
  expect(withSetUp([likeBefore], [likeBefore], [flag])).toEqual([{ ...flag, aiPrice: null }]);
});

test("while own prices are read anew, only those of unchanged lines are shown", () => {
  const estimates: LineEstimate[] = [100, 200].map((total) => ({ total, source: "material", ai: false }));
  const now = [{ ...board, aiPrice: price }, madeOf(flag, NO_MATERIAL)];
  expect(stillTrue(now, asked, estimates).map((estimate) => estimate?.total)).toEqual([100]);
});
