import type { LineAttributes, LineItem } from "@/records/lines";
import type { Product } from "@/records/products";
import { startPlans, toFillIn } from "./to-fill-in";

const line = (name: string, attributes?: LineAttributes, more?: Partial<LineItem>): LineItem => ({
  _id: name,
  kind: "item",
  name,
  attributes,
  ...more,
});
const products: Product[] = [
  { _id: "board", name: "Board" },
  { _id: "kit", name: "Kit", items: [{ key: "board", name: "Board" }] },
];
const ai_price = { state: "done", total: 90 };
const items = [
  line("board", { ai_price }),
  line("cancelled", { ai_price }, { stage: "cancelled" }),
  line("left", { fill_skip: true }),
  line("made", { product_id: "board" }),
  line("piece", { item_type: "part" }),
];

test.each([
  ["every open line", {}, ["board"], ["board", "cancelled"]],
  [
    "whatever is named and has no product",
    { only: ["cancelled", "left", "made", "piece"] },
    ["cancelled", "left"],
    ["cancelled"],
  ],
  ["what is named, also without products", { only: ["left"], products: [] }, ["left"], []],
  ["prices alone without products", { products: [] }, [], ["board", "cancelled"]],
  ["no prices for those who may not see them", { seesPrices: false }, ["board"], []],
])("there is %s to fill in", (_what, asked, lines, prices) => {
  const found = toFillIn({ items, products, seesPrices: true, ...asked });
  expect([found.lines.map(({ name }) => name), found.prices.map(({ name }) => name)]).toEqual([lines, prices]);
});

test("an earlier match counts while the line is still called the same, and a kit is never ticked", () => {
  const match = (productId: string, name: string, sure: boolean) => ({ product_match: { productId, name, sure } });
  const lines = [
    line("sure", match("board", "sure", true)),
    line("maybe", match("board", "maybe", false)),
    line("kit", match("kit", "kit", true)),
    line("renamed", match("board", "before", true)),
    line("gone", match("no such", "gone", true)),
  ];
  expect(startPlans(lines, products)).toEqual({
    sure: expect.objectContaining({ productId: "board", suggested: "sure", on: true }),
    maybe: expect.objectContaining({ productId: "board", suggested: "maybe", on: false }),
    kit: expect.objectContaining({ productId: "kit", on: false }),
  });
});
