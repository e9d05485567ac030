import type { PastSteps, ProposalLine } from "@/records/job-proposals";
import type { LineEstimate } from "@/records/line-plans";
import type { PriceWorking } from "@/records/price-working";
import { type LinePrices, lineLook, madeAs } from "./line-look";

const working = { source: "material", label: "From its material" } as PriceWorking;
const own = (total: number, more?: Partial<LineEstimate>): LinePrices => ({
  estimate: { total, source: "material", ai: false, working, ...more },
});
const bySqm = own(400, { basis: "sqm", rate: 185 });
const none: LinePrices = { estimate: { source: "none", ai: true, working } };
const board: ProposalLine = { name: "Board", quantity: 4, width_mm: 600, height_mm: 900, material: "ACM" };

test.each<[what: string, line: Partial<ProposalLine>, prices: LinePrices | undefined, subtitle: string, end: object]>([
  ["its own price", {}, bySqm, "600 × 900mm · ACM · $185/m² · $100 each", { detail: "$400", working }],
  ["a price on its way", {}, { ...own(400), isWaiting: true }, "600 × 900mm · ACM", { detail: "Pricing…" }],
  ["less than a dollar for one", {}, own(1.8), "600 × 900mm · ACM · $0.45 each", { detail: "$2", working }],
  ["an AI price", { aiPrice: { total: 420 } }, own(400), "600 × 900mm · ACM · $105 each", { detail: "$420 · AI" }],
  [
    "its own price in place of the AI's",
    { aiPrice: { total: 420, declined: true } },
    own(400),
    "600 × 900mm · ACM · $100 each",
    { detail: "$400", working },
  ],
  ["no price, with nobody at work on one", {}, none, "600 × 900mm · ACM", { detail: "Needs a price" }],
  ["no price that the AI has found either", { aiPrice: {} }, none, "600 × 900mm · ACM", { working }],
  [
    "the price that they sent, whatever others make of it",
    { total: 90, aiPrice: { total: 420 } },
    { ...bySqm, isWaiting: true },
    "600 × 900mm · ACM · $23 each",
    { detail: "$90" },
  ],
  [
    "nothing of money to those who may not see prices",
    { total: 90, aiPrice: { total: 420 }, height_mm: 0, material: null, specification: "Drilled" },
    undefined,
    "Tap to pick the material · Drilled",
    {},
  ],
])("a line shows %s", (_what, line, prices, subtitle, end) => {
  const { otherPrice: _otherPrice, ...look } = lineLook({ ...board, ...line }, prices);
  expect(look).toEqual({ title: "4 × Board", subtitle, ...end });
});

test.each([
  [5, 5.9, false],
  [5, 6.5, true],
  [200, 215, false],
  [200, 220, false],
  [200, 221, true],
  [200, 179, true],
  [0, 1.5, true],
])("an own price of $%d and an AI price of $%d are far apart: %s", (total, ai, areApart) => {
  expect(!!lineLook({ ...board, aiPrice: { total: ai } }, own(total)).otherPrice).toBe(areApart);
});

test("the other price is offered in place of the one that is shown", () => {
  const offered = (declined: boolean, estimate = own(200)) =>
    lineLook({ ...board, aiPrice: { total: 300, why: "As last May.", declined } }, estimate).otherPrice;
  expect([offered(false), offered(true), offered(false, own(200, { how: "From the rate card." }))]).toEqual([
    {
      title: "Zovri's own price: $200",
      subtitle: "From its material, rate card or past jobs. Tap to use it instead of $300.",
    },
    { title: "AI prices says $300", subtitle: "As last May. Tap to use it instead of $200." },
    { title: "Zovri's own price: $200", subtitle: "From the rate card. Tap to use it instead of $300." },
  ]);
  expect(lineLook({ ...board, total: 90, aiPrice: { total: 300 } }, own(200)).otherPrice).toBeUndefined();
});

test("how an earlier line was made, step by step", () => {
  const steps: PastSteps["steps"] = [
    { name: "Print", materials: [{ name: "Corflute" }, {}], sided: "double" },
    { name: "Cut", sided: "none" },
    { name: "Laminate", materials: [], sided: "single" },
  ];
  expect(madeAs({ past: { name: "Board", job: "1042" }, steps })).toBe(
    "Print (Corflute, double sided) → Cut → Laminate (single sided)",
  );
});
