/*
 * Tests line prices from the outside, through the same named reads and saves for estimating,
 * adding, changing and repricing lines. Each test sets up its own business, changes a line and
 * reads it back, so the expected amounts depend on the sample data as well as on the pricing code.
 * Between them they hold three rules: an estimate equals what is saved, a typed price stays, and
 * totals are whole-cent piece prices times the quantity. The AI tests also need a fake clock, and
 * the last test checks what a printer may see.
 */
import { aiPriceOf } from "../../../../src/records/line-prices";
import type { EstimatedLine } from "../../../../src/server-calls/lines";
import { askAs } from "../../../ask-as";
import { createSampleServer } from "../../../server";
import { finishAiPrices } from "../../ai-prices/work";

const jobId = "job-1082";

function business() {
  const server = createSampleServer();
  const { read, save } = askAs("office", server);
  const lines = async () => (await read("entities:getDetail", { entityId: jobId }))?.items ?? [];
  // Finds the first line of that name in the job, so a test needs a name that is unique there. A
  // wrong name gives undefined fields instead of an error.
  const priceOf = async (name: string) => {
    const line = (await lines()).find((one) => one.name === name);
    const { line_total, price_source, ai_price } = line?.attributes ?? {};
    return { _id: line?._id, line_total, price_source, ai_price };
  };
  return { server, read, save, lines, priceOf };
}

// Some tests switch to fake timers; without this the tests after them would run on a stopped
// clock.
afterEach(() => jest.useRealTimers());

/**
 * Exactly 1 m², so a price per square metre is also the price per piece.
 */
const square = { width_mm: 1000, height_mm: 1000 };

// Cases without a name become "Something new", which neither the customer's history nor the rate
// card knows, so only the material can price them. For the first case that is 1 m² × $150 × 2 =
// $300.
test.each<[what: string, line: Omit<EstimatedLine, "name"> & { name?: string }, expected: object]>([
  [
    "two square metres of a material at $150",
    { ...square, quantity: 2, materialTypeId: "material-acm", materialOptions: { thickness: "3", colour: "White" } },
    { total: 300, unitPrice: 150, source: "material" },
  ],
  [
    "a material sold by the piece, without a size",
    { materialTypeId: "material-led" },
    { total: 4, source: "material" },
  ],
  ["the rate card", { name: "Delivery to the site", quantity: 2 }, { total: 170, source: "rate_card" }],
  ["the customer's own rate", { ...square, name: "Menu board" }, { total: 200, source: "override" }],
  [
    "$104.39 and $114.39 a square metre, which the customer paid for other sizes",
    { ...square, name: "Window vinyl" },
    { total: 109.39, source: "history" },
  ],
  ["a size alone, which AI prices can work with", square, { total: undefined, source: "none", ai: true }],
  ["nothing", {}, { total: undefined, source: "none", ai: false }],
])(
  "a new line costs what it was estimated at, from %s",
  async (_what, { name = "Something new", ...line }, expected) => {
    const { read, save, lines } = business();
    const [estimate] = await read("lines:estimate", { jobId, lines: [{ name, ...line }] });
    expect(estimate).toMatchObject(expected);
    // Estimating and adding take the material under different field names, so it is renamed before
    // the same line is saved.
    const { materialTypeId, materialOptions, ...asSaved } = line;
    const material = { material_type_id: materialTypeId, material_options: materialOptions };
    await save("lines:add", { jobId, name, ...asSaved, ...material });
    // The new line is the last of the job. In the cases without a price both sides are undefined,
    // so this also checks that saving doesn't make one up.
    expect((await lines()).at(-1)?.attributes?.line_total).toBe(estimate?.total);
  },
);

test("pricing every line again changes nothing while nothing else has changed, and leaves typed prices", async () => {
  const { read, save, priceOf } = business();
  const { _id: entityId } = await priceOf("Fascia sign");
  await save("entities:update", { entityId, attributes: { unit_price: 900 } });
  // Setting the unit price isn't enough: this second save works out the total and marks the price
  // as typed, which is why one line is counted as kept below.
  await save("lines:repriceFromUnit", { entityId, typed: true });
  // Read after the typed price is in, so that the comparison covers that line too.
  const before = await read("entities:getDetail", { entityId: jobId });
  expect(await save("lines:autoPriceAll", { jobId })).toEqual({
    priced: 4,
    lines: 5,
    kept: 1,
    unpriced: 0,
    aiWorking: 0,
  });
  const totals = (detail: typeof before) => detail?.items.map(({ attributes }) => attributes?.line_total);
  expect(totals(await read("entities:getDetail", { entityId: jobId }))).toEqual(totals(before));
});

test.each([2, 3, 7, 38])(
  "%d pieces of one price come to the line's total, and so does its working",
  async (quantity) => {
    const { read, save, priceOf } = business();
    const { _id: lineId } = await priceOf("Window vinyl");
    // Packing is charged once a line, at $15, which many quantities can't share in whole cents: 15
    // / 7 is 2.142…. The width of 333 mm makes the area uneven as well.
    await save("processes:addToItem", { itemId: lineId, processId: "process-pack" });
    await save("entities:update", { entityId: lineId, attributes: { quantity, width_mm: 333 } });
    await save("lines:reprice", { entityId: lineId });
    const { line_total, unit_price } = (await read("entities:get", { entityId: lineId }))?.attributes ?? {};
    const price = (await read("lines:made", { lineId }))?.price;
    // Six decimals leave room for floating-point noise only; a difference of one cent fails.
    expect(line_total).toBeCloseTo(Number(unit_price) * quantity, 6);
    expect(price).toMatchObject({ total: line_total, each: unit_price });
    // The rows must reach the rounded total too, although fromMaterial rounds just the total and
    // leaves its rows as they are.
    expect(price?.rows.reduce((sum, { amount }) => sum + amount, 0)).toBeCloseTo(Number(line_total), 6);
  },
);

test("more of a product cost less each from where it says so", async () => {
  const { read, save, priceOf } = business();
  const name = "Frames for the footpath";
  await save("products:addToJob", { jobId, productId: "product-a-frame", name, variant: {}, parts: [], quantity: 1 });
  const { _id: entityId, line_total } = await priceOf(name);
  await save("entities:update", { entityId, attributes: { quantity: 6 } });
  await save("lines:repriceFromUnit", { entityId });
  const { attributes } = (await read("entities:get", { entityId })) ?? {};
  // Six pieces get 10% off each, so a frame at $100 would come to $540 and not $600. The source
  // has to stay "product", since the new quantity isn't a typed price.
  expect(attributes).toMatchObject({ line_total: Number(line_total) * 6 * 0.9, price_source: "product" });
});

test("a line costs what the parts left of it come to, unless its price was typed", async () => {
  const { read, save, priceOf } = business();
  const productId = "product-lightbox";
  // One box is left to be priced and the other gets $900 by hand. The names are built from the
  // totals, hence "Box undefined".
  for (const total of [undefined, 900])
    await save("products:addToJob", { jobId, productId, name: `Box ${total}`, total, parts: [] });
  // The $120 between 760 and 640 is the share of the LED modules removed below.
  for (const [name, before, after] of [
    ["Box undefined", 760, 640],
    ["Box 900", 900, 900],
  ] as const) {
    const { _id: entityId, line_total } = await priceOf(name);
    expect(line_total).toBe(before);
    const led = (await read("entities:getDetail", { entityId }))?.items.find((part) => part.name === "LED modules");
    await save("lines:remove", { entityId: led?._id, hard: true });
    expect((await priceOf(name)).line_total).toBe(after);
  }
});

test("what a line itself was billed at isn't what the customer paid before", async () => {
  const { read, save, priceOf } = business();
  const { _id: lineId } = await priceOf("Window vinyl");
  const paid = async () => {
    const { working } = await read("lines:priceWorking", { lineId });
    return working?.steps?.find(({ key }) => key === "history")?.result;
  };
  const before = await paid();
  await save("entities:update", { entityId: lineId, attributes: { line_total: 5000 } });
  // An invoiced job is at an agreed stage, so its lines now count as history. If the line weren't
  // left out by its id, its $5000 would shift the average.
  await save("entities:update", { entityId: jobId, stage: "invoiced" });
  expect(await paid()).toBe(before);
});

test("what a line costs follows its steps, unless the customer has accepted that", async () => {
  const { save, read, priceOf } = business();
  await save("lines:add", { jobId, name: "Notice", ...square, material_type_id: "material-acm" });
  // "Notice" has a price from its material, which priceFromMaking renews when a step is added, so
  // packing adds $15. The price of "Window vinyl" has to stay as it was.
  for (const [name, more] of [
    ["Notice", 15],
    ["Window vinyl", 0],
  ] as const) {
    const { _id: itemId = "", line_total } = await priceOf(name);
    await save("processes:addToItem", { itemId, processId: "process-pack" });
    expect((await priceOf(name)).line_total).toBe(Number(line_total) + more);
  }
  const made = await read("lines:made", { lineId: (await priceOf("Notice"))._id ?? "" });
  // Rows of steps come after those of materials, so the step just added is the last one.
  expect(made?.price?.rows.at(-1)).toEqual({ label: "Pack, $15 a line", amount: 15 });
});

test("an AI price is there some seconds later, without a timer, and the app hears of it", async () => {
  // The fake clock has to run before the line is added, so that the start of the AI price and the
  // later jump are on the same clock.
  jest.useFakeTimers();
  const { server, read, save, priceOf } = business();
  await save("lines:add", { jobId, name: "Something new", ...square });
  const working = await priceOf("Something new");
  expect(working).toMatchObject({ line_total: undefined, ai_price: { state: "working" } });
  const { version } = await read("live:state");
  finishAiPrices(server.store);
  // Asking too early must leave the version alone, or the app would be told of a change that
  // hasn't happened.
  expect(await read("live:state")).toEqual({ version });
  jest.advanceTimersByTime(10_000);
  finishAiPrices(server.store);
  expect(await read("live:state")).not.toEqual({ version });
  expect(await priceOf("Something new")).toMatchObject({
    line_total: 180,
    price_source: "ai",
    ai_price: { state: "done", applied: true },
  });
});

test("what was typed as free stays free, whatever AI prices make of it and however it is made", async () => {
  jest.useFakeTimers();
  const { server, save, priceOf } = business();
  const material = { material: "ACM", material_type_id: "material-acm" };
  await save("lines:add", { jobId, name: "A present", ...square });
  const { _id: entityId } = await priceOf("A present");
  // Zero is a price, not a missing one, so code that tests a price for truthiness would fail here.
  // The material and the step added later both offer something to price the line from.
  await save("entities:update", { entityId, attributes: { unit_price: 0, ...material } });
  await save("lines:repriceFromUnit", { entityId, typed: true });
  jest.advanceTimersByTime(10_000);
  finishAiPrices(server.store);
  await save("processes:addToItem", { itemId: entityId, processId: "process-pack" });
  // The AI price is still worked out and kept with the line, but not applied.
  expect(await priceOf("A present")).toMatchObject({ line_total: 0, ai_price: { total: 180, applied: false } });
});

test("an AI price is on its line until another takes its place, and again once that is taken back", async () => {
  const { read, save } = business();
  const lines = (await read("entities:getDetail", { entityId: "job-1042" }))?.items ?? [];
  const { _id: entityId = "" } = lines.find(({ attributes }) => attributes?.price_source === "ai") ?? {};
  const ai = async () => aiPriceOf((await read("entities:get", { entityId }))?.attributes);
  const onTheLine = await ai();
  expect(onTheLine?.applied).toBe(true);
  await save("products:applyToLine", { entityId, productId: "product-a-frame", variant: {} });
  // The AI price isn't thrown away when a product's price replaces it; it is marked as kept, so
  // that taking the change back can restore it.
  expect(await ai()).toEqual({ ...onTheLine, applied: false, kept: true });
  // The timeline has its newest entry first, which here is the product just applied.
  const [latest] = (await read("entities:getDetail", { entityId }))?.timeline ?? [];
  await save("undo:takeBack", { activityId: latest?._id });
  expect(await ai()).toEqual(onTheLine);
});

test("prices stay with those who may see them", async () => {
  const { server, priceOf } = business();
  const { _id: lineId } = await priceOf("Fascia sign");
  const printer = askAs("printer", server);
  // Estimating answers a printer without a price instead of failing, and toEqual would catch a
  // total that came along. The calls at the end, which are about prices alone, are refused.
  expect(await printer.read("lines:estimate", { jobId, lines: [{ name: "Delivery" }] })).toEqual([
    { source: "none", ai: false },
  ]);
  expect((await printer.read("lines:made", { lineId }))?.price).toBeUndefined();
  // Searching the whole answer as text finds a price field at any depth.
  expect(JSON.stringify(await printer.read("materialTypes:list"))).not.toMatch(/costEach|costSqm|sellPrice/);
  await expect(printer.read("lines:priceWorking", { lineId })).rejects.toThrow("Ask the office about prices.");
  await expect(printer.save("lines:autoPrice", { entityId: lineId })).rejects.toThrow("Ask the office about prices.");
});
