/*
 * Asks a sample server as the office and checks what products cost once they are on a job. The
 * table of cases holds the total shown beforehand against the lines that are really added, and
 * prices them again to see that nothing moves. The other tests check that a line can keep its own
 * steps when a product is applied, and that the price follows the group of the customer. Each test
 * creates its own server, and its steps build on one another in order.
 */
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

/**
 * The job is left out because each case goes on the same one, and the same object is then given
 * both to the call that shows the price and to the one that adds the product.
 */
type ToAdd = Omit<ArgsOf<"products:priceToAdd">, "jobId">;

const jobId = "job-1050";
/**
 * A part is kept unless `more` says otherwise, since `more` is spread last.
 */
const part = (key: string, more: Partial<ToAdd["parts"][number]> = {}) => ({ key, skip: false, ...more });

// Each row has a title, what is asked for and the lines it should give. The sign comes to (38 + 9)
// × 10 × 0.9 = 423. The post sign comes to 2 × (95 + 3 × 28) = 358, without its back panel; three
// posts to a sign make 6 for two signs, and the "undefined" after them is the width that a post
// doesn't have. The wall graphic accepts any number, so that case rests on the comparisons further
// down.
test.each<[what: string, add: ToAdd, lines: { name: string; total?: number; parts?: string[] }[]]>([
  [
    "a size and both sides, cheaper by the many",
    { productId: "product-corflute", variant: { size: "900x600", sides: "double" }, quantity: 10, parts: [] },
    [{ name: "Corflute sign — 900 × 600 mm · Double sided", total: (38 + 9) * 10 * 0.9 }],
  ],
  [
    "a part left out, and more of another",
    {
      productId: "product-post-sign",
      variant: { size: "1200x900", posts: "two" },
      quantity: 2,
      parts: [part("front"), part("back", { skip: true }), part("posts", { quantity: 3 })],
    },
    [
      {
        name: "Post sign, two panels back to back — 1200 × 900 mm · Two posts",
        total: 2 * (95 + 3 * 28),
        parts: ["2 × Front panel 1200", "6 × Steel post undefined"],
      },
    ],
  ],
  [
    "a kit without one of its items",
    { productId: "product-entrance", variant: { event: "large" }, quantity: 2, parts: [], excludeItems: ["wall"] },
    [
      { name: "Pull-up banner", total: 960 },
      { name: "Wayfinding sign", total: 1640 },
    ],
  ],
  [
    "what it is made of, with the material that was picked",
    {
      productId: "product-wall",
      variant: {},
      quantity: 1,
      parts: [],
      answers: { latex: { material_type_id: "material-removable-vinyl" }, laminate: { options: { finish: "Gloss" } } },
    },
    [{ name: "Wall graphic", total: expect.any(Number) }],
  ],
])("the price shown is the price on the job: %s", async (_what, add, expected) => {
  const { read, save } = askAs("office", createSampleServer());
  const shown = await read("products:priceToAdd", { jobId, ...add });
  // Showing a price must leave nothing on the job. It also proves that the job starts empty, so
  // the lines compared below are just the added ones.
  expect((await read("entities:getDetail", { entityId: jobId }))?.items).toEqual([]);
  await save("products:addToJob", { jobId, ...add });
  const job = await read("entities:getDetail", { entityId: jobId });
  const lines = job?.items.map(({ _id, name, attributes }) => ({
    name,
    total: attributes?.line_total,
    parts: job.parts?.[_id]?.map((one) => `${one.attributes?.quantity} × ${one.name} ${one.attributes?.width_mm}`),
  }));
  expect(lines).toEqual(expected);
  // The total shown is one figure for all the lines: for the kit, 960 + 1640 = 2600.
  expect(shown.total).toBe(lines?.reduce((sum, { total }) => sum + Number(total), 0));
  // A line fresh from its product must not be reported as differing from it.
  expect(await read("products:linesDiffering", { jobId })).toEqual({ lines: [] });
  // Pricing once more, now from what the lines have stored, has to give the same totals.
  await save("lines:autoPriceAll", { jobId });
  const again = await read("entities:getDetail", { entityId: jobId });
  expect(again?.items.map(({ attributes }) => attributes?.line_total)).toEqual(lines?.map(({ total }) => total));
});

test("a product that doesn't say how it is made leaves a line's steps to it", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const entityId = "line-1042-11";
  const steps = async () => (await read("processes:forItems", { itemIds: [entityId] }))[entityId];
  const before = await steps();
  await save("products:applyToLine", { entityId, productId: "product-menu-board", variant: {} });
  // Checking the length first keeps the comparison below from passing on two empty lists.
  expect(before).toHaveLength(4);
  expect(await steps()).toEqual(before);
});

test("a customer pays what their group does, however the product comes onto their job, and nobody else does", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const [ofGroup, ofOther, productId] = ["job-1042", "job-1050", "product-wayfinding"];
  const lines = async (entityId: string) => (await read("entities:getDetail", { entityId }))?.items ?? [];
  const last = async (entityId: string) => (await lines(entityId)).at(-1);
  await save("entities:addToGroup", { groupId: "group-events", memberId: "company-brightwater" });
  const { parties } = await read("priceVariants:forJob", { jobId: ofGroup });
  // The customer itself comes first, then the group it was just put in.
  expect(parties.map(({ id }) => id).slice(0, 2)).toEqual(["company-brightwater", "group-events"]);

  // The product comes onto the group member's job in two ways, added directly and applied to a
  // typed line, and then onto the other job as a copy.
  await save("products:addToJob", { jobId: ofGroup, productId, quantity: 1, parts: [] });
  const added = await last(ofGroup);
  await save("lines:add", { jobId: ofGroup, name: "Toilets" });
  const typed = await last(ofGroup);
  await save("products:applyToLine", { entityId: typed?._id, productId });
  const lineIds = [added?._id ?? ""];
  await save("lines:copyFromJob", { jobId: ofOther, fromJobId: ofGroup, lineIds, prices: "today" });
  const prices = [added, await last(ofGroup), await last(ofOther)].map((line) => line?.attributes?.unit_price);
  // The copy costs 96 and not 82 because "today" prices it for the job it lands on, whose customer
  // isn't in the group.
  expect(prices).toEqual([82, 82, 96]);
});

test("a job that gets another customer is priced again as that one pays", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const [entityId, productId] = ["job-1055", "product-wayfinding"];
  const prices = async () =>
    ((await read("entities:getDetail", { entityId }))?.items ?? [])
      .slice(-2)
      .map(({ attributes }) => attributes?.unit_price);
  await save("products:addToJob", { jobId: entityId, productId, quantity: 1, parts: [] });
  // Null asks for the price without a level, where the call above leaves the choice to the server.
  await save("products:addToJob", { jobId: entityId, productId, quantity: 1, parts: [], priceVariantId: null });
  expect(await prices()).toEqual([82, 96]);
  await save("jobs:setCustomer", { entityId, customerId: "company-luna" });
  // A new customer alone moves no price; only pricing the lines again does, which brings the first
  // one from 82 to 96.
  expect(await prices()).toEqual([82, 96]);
  await save("lines:autoPriceAll", { jobId: entityId });
  expect(await prices()).toEqual([96, 96]);
});
