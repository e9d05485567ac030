import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { dollars } from "../lines/prices/money";

const [jobId, lineId] = ["job-1042", "line-1042-1"];

test("a price typed on a line becomes its product's, and that of the other lines that are priced from it", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const { lineIds } = await save("lines:duplicate", { lineIds: [lineId] });
  await save("entities:update", { entityId: lineId, attributes: { unit_price: 1600 } });
  await save("lines:repriceFromUnit", { entityId: lineId, typed: true });
  expect(await read("products:linePriceSave", { lineId })).toMatchObject({
    newPrice: 1600,
    productPrice: 1480,
    others: [{ id: lineIds[0] }],
  });
  await save("products:savePriceFromLine", { lineId });
  expect(await read("products:linePriceSave", { lineId })).toBeNull();
  const copy = await read("entities:get", { entityId: lineIds[0] });
  expect(copy?.attributes).toMatchObject({ line_total: 1600, price_source: "product" });
});

test("who sees no prices looks for the lines' products, and the prices stay", async () => {
  const server = createSampleServer();
  const [office, printer] = [askAs("office", server), askAs("printer", server)];
  const line = async () => (await office.read("entities:get", { entityId: lineId }))?.attributes;
  const before = await line();
  await printer.save("products:suggestForLines", { lineIds: [lineId] });
  expect(await line()).toEqual({ ...before, product_match: expect.anything() });
});

test("a line differs from its product by what is made, not by its name", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const differing = async () => (await read("products:linesDiffering", { jobId })).lines.map((line) => line.lineId);
  const before = await differing();
  await save("entities:update", { entityId: lineId, name: "Fascia over the door" });
  expect(await differing()).toEqual(before);
  await save("entities:update", { entityId: lineId, attributes: { width_mm: 4300 } });
  expect(await differing()).toEqual([lineId, ...before]);
});

test("what bringing a line up to date changes is said before, its price too", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const entityId = "line-1064-1";
  await save("entities:update", { entityId, attributes: { unit_price: 1358, line_total: 1358 } });
  const { changes } = await read("products:lineChanges", { entityId });
  expect(changes).toContainEqual({ what: "Price", now: "$1,358", product: "$1,480" });
  await save("products:updateLines", { lineIds: [entityId] });
  expect((await read("entities:get", { entityId }))?.attributes?.line_total).toBe(1480);
});

test("a line that becomes a product is told its new price before, and its own size isn't offered to the product", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const [entityId, productId] = ["line-1043-3", "product-wayfinding"];
  await save("entities:update", { entityId, attributes: { width_mm: 500 } });
  const before = (await read("entities:get", { entityId }))?.attributes?.line_total;
  const { lost } = await read("products:applyPreview", { entityId, productId, variant: {} });
  await save("products:applyToLine", { entityId, productId });
  const after = (await read("entities:get", { entityId }))?.attributes?.line_total;
  expect(after).not.toBe(before);
  expect(lost).toEqual([`Its price of ${dollars(Number(before))}, which becomes ${dollars(Number(after))}`]);

  const differs = async () =>
    (await read("products:saveToProductPreview", { lineId: entityId }))?.differences.some(({ counts }) => counts);
  expect(await differs()).toBe(false);
  await save("entities:update", { entityId, attributes: { width_mm: 600 } });
  expect(await differs()).toBe(true);
});

test("a line becomes a product that says neither material nor sides, and is still printed on its own", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const [from, wayfinding] = ["line-1060-2", "line-1061-1"];
  const bring = { material: false, sides: false };
  await save("products:makeFromLine", { lineId: from, name: "Odd board", bring, link: [from, wayfinding] });
  const line = await read("entities:get", { entityId: wayfinding });
  expect(line?.attributes).toMatchObject({ product_name: "Odd board", material: "ACM 3mm White", sided: "single" });
  const { [wayfinding]: steps } = await read("processes:forItems", { itemIds: [wayfinding] });
  expect(steps?.find(({ name }) => name === "Printer - Flatbed")).toMatchObject({
    materials: [{ name: "ACM 3mm White" }],
    sided: "single",
  });
});
