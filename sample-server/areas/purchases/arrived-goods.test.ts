/*
 * Follows the stock of one board through the server's own calls while an order for it is received,
 * changed and taken back. Each test starts a fresh sample server, so no count carries over.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("goods are on hand once their order is received, and until it is taken back", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const onHand = async () =>
    (await read("materialTypes:get", { typeId: "material-foamboard" }))?.items[0]?.stockOnHand ?? 0;
  const order = { purchaseId: "purchase-16" };
  const becomes = (status: string) => save("purchases:setStatus", { ...order, status });
  const before = await onHand();
  const arrived: number[] = [];
  // The steps build on one another, so their order matters.
  for (const change of [
    () => becomes("received"),
    () => save("purchases:update", { ...order, note: "Two are bent" }),
    () => becomes("draft"),
    () => becomes("received"),
    () => save("purchases:removeLine", { ...order, index: 0 }),
  ]) {
    await change();
    arrived.push((await onHand()) - before);
  }
  // Receiving adds 12 and a note adds nothing more; going back to draft takes the 12 away, and
  // removing the line of a received order does so too.
  expect(arrived).toEqual([12, 12, 0, 12, 0]);
});

test("what arrives comes on top of none, however much more was used than counted", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const board = async () => (await read("materialTypes:get", { typeId: "material-foamboard" }))?.items[0];
  const { _id: supplier_item_id } = (await board()) ?? {};
  const used = { material_type_id: "material-foamboard", supplier_item_id, qty: 30, unit: "sheet" };
  await save("usage:record", { stepId: "step-1042-12-3", entries: [used] });
  // With 30 used the count stops at 0. The 12 that arrive must then show in full, not vanish into
  // the shortfall.
  expect(await board()).toMatchObject({ stockOnHand: 0 });
  await save("purchases:setStatus", { purchaseId: "purchase-16", status: "received" });
  expect(await board()).toMatchObject({ stockOnHand: 12 });
});
