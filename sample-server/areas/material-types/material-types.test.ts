import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("whoever corrects the stock of a material without seeing its price leaves the price", async () => {
  const server = createSampleServer();
  const sold = async () =>
    (await askAs("office", server).read("materialTypes:get", { typeId: "material-acm" }))?.items[0];
  const before = await sold();
  const item = { itemId: before?._id, description: "ACM sheet", matchSupplier: true, stockNumber: null };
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
  const { sellPrice, costSqm, supplierName } = (await sold()) ?? {};
  expect([sellPrice, costSqm, supplierName]).toEqual([70, undefined, undefined]);
});
