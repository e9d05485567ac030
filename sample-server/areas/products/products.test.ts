/*
 * Runs the product calls from end to end on a sample server: saving prices, suggesting, archiving,
 * comparing, and putting products on lines. Each test makes its own server and asks through
 * `askAs` in a role, since some answers depend on whether that role sees prices. The ids and
 * amounts rest on the sample records, so a changed sample price means changed numbers here.
 */
import type { Entity } from "../../../src/records/entities";
import type { ProductVariant } from "../../../src/records/products";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { dollars } from "../lines/prices/money";

const [jobId, lineId] = ["job-1042", "line-1042-1"];

test("a price typed on a line becomes its product's, and that of the other lines that are priced from it", async () => {
  const { read, save } = askAs("office", createSampleServer());
  // Copied before a price is typed, so the copy is still priced from the product and turns up
  // under `others`.
  const { lineIds } = await save("lines:duplicate", { lineIds: [lineId] });
  await save("entities:update", { entityId: lineId, attributes: { unit_price: 1600 } });
  await save("lines:repriceFromUnit", { entityId: lineId, typed: true });
  expect(await read("products:linePriceSave", { lineId })).toMatchObject({
    newPrice: 1600,
    productPrice: 1480,
    others: [{ id: lineIds[0] }],
  });
  await save("products:savePriceFromLine", { lineId });
  // Null means that the line and its product now agree, so there is nothing left to save.
  expect(await read("products:linePriceSave", { lineId })).toBeNull();
  const copy = await read("entities:get", { entityId: lineIds[0] });
  expect(copy?.attributes).toMatchObject({ line_total: 1600, price_source: "product" });
});

// Each row adds a line for each variant, types a price on the first, and lists in `after` the unit
// prices of all of them in the same order. Two sides add 9 to a corflute sign (33 against 24), so
// 35 typed on a double-sided one leaves 26 for its size, while 900x600 stays at 38. Ten signs cost
// 21.6 each instead of 24, which is 10% off, so 22.5 typed there makes a single one 25. The kit
// has one empty variant but two prices, because it gives a line for each item.
test.each<[what: string, productId: string, variants: ProductVariant[], typed: number, asked: object, after: number[]]>(
  [
    [
      "the size that it was typed on",
      "product-corflute",
      [{ size: "600x450" }, { size: "2400x1200" }, { size: "600x450", sides: "double" }],
      26,
      { choiceLabel: "600 × 450 mm", productPrice: 24, others: [expect.anything()] },
      [26, 140, 35],
    ],
    [
      "a size in what its two sides leave of it",
      "product-corflute",
      [{ size: "600x450", sides: "double" }, { size: "600x450" }, { size: "900x600" }],
      35,
      { choiceLabel: "600 × 450 mm · Double sided", productPrice: 33 },
      [35, 26, 38],
    ],
    [
      "a size that had no price of its own",
      "product-pull-up",
      [{ size: "850x2000" }, { size: "1200x2000" }],
      250,
      { choiceLabel: "850 × 2000 mm", productPrice: 240, others: [] },
      [250, 300],
    ],
    [
      "one sign in what it costs less by the many",
      "product-corflute",
      [{ size: "600x450", quantity: "10" }, { size: "600x450" }],
      22.5,
      { choiceLabel: "600 × 450 mm", productPrice: 21.6 },
      [22.5, 25],
    ],
    [
      "one thing of a kit",
      "product-open-home",
      [{}],
      180,
      { choiceLabel: "A-frame", productPrice: 165, others: [] },
      [180, 24],
    ],
  ],
)("a price is saved to %s, and new lines cost the same", async (_what, productId, variants, typed, asked, after) => {
  const { read, save } = askAs("office", createSampleServer());
  const add = async () => {
    // Counted first so that the slice below leaves only the lines just added, which relies on the
    // job listing new lines last.
    const before = (await read("entities:getDetail", { entityId: jobId }))?.items.length;
    // `quantity` is a string in the table and no choice of the product, so it is split off and
    // sent as a number, or as 1 where a row has none.
    for (const { quantity, ...variant } of variants)
      await save("products:addToJob", { jobId, productId, variant, quantity: Number(quantity ?? 1), parts: [] });
    return (await read("entities:getDetail", { entityId: jobId }))?.items.slice(before) ?? [];
  };
  const prices = (lines: Entity[]) => lines.map(({ attributes }) => attributes?.unit_price);
  const added = await add();
  // The price is typed on the first line added. The defaults only satisfy the types in case
  // nothing was added.
  const [{ _id: entityId = "" } = {}] = added;
  await save("entities:update", { entityId, attributes: { unit_price: typed } });
  await save("lines:repriceFromUnit", { entityId, typed: true });
  expect(await read("products:linePriceSave", { lineId: entityId })).toMatchObject({ newPrice: typed, ...asked });
  await save("products:savePriceFromLine", { lineId: entityId });
  const { items = [] } = (await read("entities:getDetail", { entityId: jobId })) ?? {};
  // Read again from the job, because `added` still holds the prices from before the save. The
  // filter leaves out what was on the job already.
  expect(prices(items.filter((item) => added.some(({ _id }) => _id === item._id)))).toEqual(after);
  // Adding the same variants once more shows that the price was saved to the product and not just
  // to the lines that were there.
  expect(prices(await add())).toEqual(after);
});

test("who sees no prices looks for the lines' products, and the prices stay", async () => {
  const server = createSampleServer();
  // Both roles share one server: the printer makes the change, and the office, who sees prices,
  // checks it.
  const [office, printer] = [askAs("office", server), askAs("printer", server)];
  const line = async () => (await office.read("entities:get", { entityId: lineId }))?.attributes;
  const before = await line();
  await printer.save("products:suggestForLines", { lineIds: [lineId] });
  // All the attributes are compared, so a price lost on the way would fail here; only
  // `product_match` may be new.
  expect(await line()).toEqual({ ...before, product_match: expect.anything() });
});

test("an archived product is offered neither in Search nor behind an @", async () => {
  const { read, save } = askAs("office", createSampleServer());
  // Adds up the hits of both searches, so 0 after archiving means that neither offers the product.
  const found = async (text: string) => {
    const { entities } = await read("search:palette", { text, perGroup: 8 });
    const { results } = await read("comments:mentionSearch", { text, allKinds: true });
    return [...entities, ...results].filter(({ kind }) => kind === "product").length;
  };
  expect(await found("Pull-up banner")).toBe(2);
  await save("products:archive", { productId: "product-pull-up" });
  expect(await found("Pull-up banner")).toBe(0);
});

test("a line differs from its product by what is made, not by its name", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const differing = async () => (await read("products:linesDiffering", { jobId })).lines.map((line) => line.lineId);
  // Other lines of the job may differ already, so later answers are compared with this list and
  // not with an empty one.
  const before = await differing();
  await save("entities:update", { entityId: lineId, name: "Fascia over the door" });
  expect(await differing()).toEqual(before);
  await save("entities:update", { entityId: lineId, attributes: { width_mm: 4300 } });
  expect(await differing()).toEqual([lineId, ...before]);
});

test("what bringing a line up to date changes is said before, its price too", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const entityId = "line-1064-1";
  // Both amounts are written directly, which puts the line at $1,358 while its product still costs
  // $1,480.
  await save("entities:update", { entityId, attributes: { unit_price: 1358, line_total: 1358 } });
  const { changes } = await read("products:lineChanges", { entityId });
  expect(changes).toContainEqual({ what: "Price", now: "$1,358", product: "$1,480" });
  await save("products:updateLines", { lineIds: [entityId] });
  expect((await read("entities:get", { entityId }))?.attributes?.line_total).toBe(1480);
});

test("a line that becomes a product is told its new price before, and its own size isn't offered to the product", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const [entityId, productId] = ["line-1043-3", "product-wayfinding"];
  // Gives the line a size of its own before it becomes the product, for the check on differences
  // further down.
  await save("entities:update", { entityId, attributes: { width_mm: 500 } });
  const before = (await read("entities:get", { entityId }))?.attributes?.line_total;
  const { lost } = await read("products:applyPreview", { entityId, productId, variant: {} });
  await save("products:applyToLine", { entityId, productId });
  const after = (await read("entities:get", { entityId }))?.attributes?.line_total;
  // The preview names a price only if it changes, so the next expectation needs these two to
  // differ. It also shows that nothing else is lost, such as a step that is done.
  expect(after).not.toBe(before);
  expect(lost).toEqual([`Its price of ${dollars(Number(before))}, which becomes ${dollars(Number(after))}`]);

  const differs = async () =>
    (await read("products:saveToProductPreview", { lineId: entityId }))?.differences.some(({ counts }) => counts);
  // The 500 from before the product was put on doesn't count as a difference, while the 600 typed
  // afterwards does.
  expect(await differs()).toBe(false);
  await save("entities:update", { entityId, attributes: { width_mm: 600 } });
  expect(await differs()).toBe(true);
});

test("a line becomes a product that says neither material nor sides, and is still printed on its own", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const [from, wayfinding] = ["line-1060-2", "line-1061-1"];
  const bring = { material: false, sides: false };
  // The product is made from the first line but linked to both. With `material` and `sides` off it
  // names neither, so the second line has to keep its own.
  await save("products:makeFromLine", { lineId: from, name: "Odd board", bring, link: [from, wayfinding] });
  const line = await read("entities:get", { entityId: wayfinding });
  expect(line?.attributes).toMatchObject({ product_name: "Odd board", material: "ACM 3mm White", sided: "single" });
  const { [wayfinding]: steps } = await read("processes:forItems", { itemIds: [wayfinding] });
  // Looks at the printing step as well, since the line's attributes could be right while its step
  // has lost the material or the sides.
  expect(steps?.find(({ name }) => name === "Printer - Flatbed")).toMatchObject({
    materials: [{ name: "ACM 3mm White" }],
    sided: "single",
  });
});
