import type { LineAttributes, LineItem } from "@/records/lines";
import { totalsWords } from "./totals";

const line = (attributes: object, stage?: string): LineItem => ({
  _id: "line",
  kind: "item",
  name: "Fascia",
  stage,
  attributes: attributes as LineAttributes,
});

test("cancelled lines count as lines alone, and a quantity that can't be read is one", () => {
  const lines = [
    line({ quantity: "3", line_total: 45_000 }),
    line({ quantity: "", line_total: "0.50" }),
    line({ quantity: 0 }),
    line({ quantity: 9, line_total: 900 }, "cancelled"),
  ];
  expect(totalsWords(lines, { seesTotals: true, addsGst: true })).toBe("4 lines · 4 units · $45,000.50 before GST");
  expect(totalsWords(lines.slice(1, 2), { seesTotals: false, addsGst: true })).toBe("1 line · 1 unit");
});
