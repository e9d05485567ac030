/*
 * Checks what saving a supplier item keeps and what it clears, and how items and orders follow a
 * supplier whose name changes. Both tests work through the calls, as staff with different rights.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("whoever corrects the stock of a material without seeing its price leaves the price", async () => {
  const server = createSampleServer();
  const sold = async () =>
    (await askAs("office", server).read("materialTypes:get", { typeId: "material-acm" }))?.items[0];
  const before = await sold();
  const item = { itemId: before?._id, description: "ACM sheet", matchSupplier: true, stockNumber: null };
  // The printer sends no prices, and writes the supplier in small letters to show that its company
  // is found all the same.
  await askAs("printer", server).save("materialTypes:saveItem", {
    ...item,
    stockOnHand: 12,
    supplierName: "plate & film supplies",
  });
  expect(await sold()).toMatchObject({
    stockOnHand: 12,
    costSqm: before?.costSqm,
    sellPrice: before?.sellPrice,
    supplierId: "company-platefilm",
  });
  // What those who see it leave out is cleared.
  await askAs("office", server).save("materialTypes:saveItem", { ...item, stockOnHand: null, sellPrice: 70 });
  // This time costSqm and supplierName were left out by somebody who sees prices, so both are
  // gone.
  const { sellPrice, costSqm, supplierName } = (await sold()) ?? {};
  expect([sellPrice, costSqm, supplierName]).toEqual([70, undefined, undefined]);
});

test("a supplier that gets a new name has it on orders and materials, and keeps what is bought there", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const supplierId = "company-acrylics";
  const [theirs] = (await read("materialTypes:get", { typeId: "material-acrylic" }))?.items ?? [];
  const orders = (search: string) => read("purchases:list", { search, limit: 99 });
  // There must be some orders, or the count after the new name would prove nothing.
  const before = (await orders("Southern Acrylics")).length;
  expect(before).toBeGreaterThan(0);
  // Another company of the name that they take on is still another one.
  for (const entityId of ["company-platefilm", supplierId])
    await save("entities:update", { entityId, name: "Southern Plastics" });
  expect(await orders("Southern Acrylics")).toEqual([]);
  // Two companies now have this name, so the orders are told apart by supplierId.
  expect((await orders("Southern Plastics")).filter((order) => order.supplierId === supplierId)).toHaveLength(before);

  const item = { itemId: theirs?._id, description: "Acrylic", matchSupplier: true, stockNumber: null, stockOnHand: 3 };
  // The name fits both companies; the item must stay with the one that it already had.
  await save("materialTypes:saveItem", { ...item, supplierName: "Southern Plastics" });
  const [now] = (await read("materialTypes:get", { typeId: "material-acrylic" }))?.items ?? [];
  expect([theirs?.supplierName, now?.supplierName]).toEqual(["Southern Acrylics", "Southern Plastics"]);
  expect([theirs?.supplierId, now?.supplierId]).toEqual([supplierId, supplierId]);
});
