/*
 * Tries taking changes back and putting them back again, through the same calls that a client
 * makes. The tests share one pattern: read a record, change it, find the change's entry in the
 * timeline, take that back and compare the whole record with the earlier reading. Entries come
 * newest first, so the moment at which the timeline is read decides which change a test gets hold
 * of. The later tests cover what must stay: records that somebody has gone on with, and papers
 * that have gone out.
 */
import { askAs } from "../ask-as";
import { createSampleServer } from "../server";
import { finishAiPrices } from "./ai-prices/work";

// Done here and not at the end of a test, so that real timers return even when an expectation
// fails halfway.
afterEach(() => jest.useRealTimers());

const lineId = "line-1043-2";

test.each([
  ["how many there are", { quantity: 5 }, "lines:repriceFromUnit"],
  ["its size", { width_mm: 7200 }, "lines:reprice"],
] as const)("a line whose %s is taken back costs what it did", async (_what, attributes, reprice) => {
  const { read, save } = askAs("office", createSampleServer());
  const line = async () => (await read("entities:get", { entityId: lineId }))?.attributes;
  const before = await line();
  await save("entities:update", { entityId: lineId, attributes });
  await save(reprice, { entityId: lineId });
  const changed = await line();
  expect(changed?.line_total).not.toBe(before?.line_total);
  // Two requests were saved, the attribute and then the price, yet taking back this one entry has
  // to restore both.
  const [latest] = (await read("entities:getDetail", { entityId: lineId }))?.timeline ?? [];
  const { setId } = await save("undo:takeBack", { activityId: latest?._id });
  expect(await line()).toEqual(before);
  // `undo:takeBack` answers with the id of the set that it took back, and the same id puts it back
  // again.
  await save("undo:takeBack", { setId, direction: "redo" });
  expect(await line()).toEqual(changed);
});

test.each([
  ["line", "lines:add", { name: "Banner", width_mm: 2000, height_mm: 1000 }],
  ["product", "products:addToJob", { productId: "product-fascia", parts: [], quantity: 2 }],
  ["copy", "lines:duplicate", { lineIds: [lineId] }],
] as const)(
  "a %s that was added is gone once that is taken back, and keeps its price if it has changed since",
  async (_what, path, args) => {
    const { read, save } = askAs("office", createSampleServer());
    const entityId = "job-1043";
    const detail = async () => {
      const { items = [], timeline = [] } = (await read("entities:getDetail", { entityId })) ?? {};
      return { items, setId: timeline[0]?._id };
    };
    const { items: before } = await detail();
    // Lines to copy are named by their own ids, so only the other two calls are told the job.
    await save(path, { ...("lineIds" in args ? {} : { jobId: entityId }), ...args });
    const { items: after, setId } = await detail();
    // The second round shows that a set can still be taken back after it has been put back, with
    // the same id and the same result.
    for (const _again of [1, 2]) {
      await save("undo:takeBack", { setId });
      expect((await detail()).items).toEqual(before);
      await save("undo:takeBack", { setId, direction: "redo" });
      expect((await detail()).items).toEqual(after);
    }

    const added = after.find(({ _id }) => before.every((line) => line._id !== _id));
    await save("entities:update", { entityId: added?._id, notes: "Ring first" });
    // A refusal is swallowed on purpose: what counts here is that the line is still there
    // afterwards, with its price and the new note.
    await save("undo:takeBack", { setId }).catch(() => {});
    expect((await detail()).items).toContainEqual({ ...added, notes: "Ring first" });
  },
);

test.each([
  ["is noted", "entities:update", (entityId: string) => ({ entityId, notes: "Ring first" })],
  ["gets one more part", "products:addPart", (itemId: string) => ({ itemId, name: "Pole" })],
] as const)(
  "a product that %s after it was added stays, with all its parts and steps",
  async (_what, path, argsFor) => {
    const server = createSampleServer();
    const { read, save } = askAs("office", server);
    await save("products:addToJob", { jobId: "job-1043", productId: "product-fascia", parts: [], quantity: 2 });
    // Read before the next save, so that the first entry is the adding itself and not the change
    // that follows.
    const { items = [], timeline } = (await read("entities:getDetail", { entityId: "job-1043" })) ?? {};
    const itemId = items.at(-1)?._id ?? "";
    await save(path, argsFor(itemId));
    const line = async () => {
      const { entity, parts = {} } = (await read("entities:getDetail", { entityId: itemId })) ?? {};
      return { entity, parts, steps: await read("processes:forItems", { itemIds: [itemId] }) };
    };
    // Taken after the change, since the refusal must leave the product as it is now, not as it was
    // when added.
    const before = await line();
    await expect(save("undo:takeBack", { activityId: timeline?.[0]?._id })).rejects.toThrow("changed since");
    expect(await line()).toEqual(before);
  },
);

test("a line that was added is gone with the price that it has got by itself since", async () => {
  jest.useFakeTimers();
  const server = createSampleServer();
  const { read, save } = askAs("office", server);
  const detail = async () => {
    const { items = [], timeline = [] } = (await read("entities:getDetail", { entityId: "job-1043" })) ?? {};
    // Found by its summary and not by its place, because the price that arrives later may put an
    // entry of its own above it.
    return { items, setId: timeline.find(({ summary }) => summary === "Added Banner")?._id };
  };
  const { items: before } = await detail();
  await save("lines:add", { jobId: "job-1043", name: "Banner", width_mm: 2000, height_mm: 1000 });
  jest.advanceTimersByTime(10_000);
  finishAiPrices(server.store);
  const { items: priced, setId } = await detail();
  expect(priced.at(-1)?.attributes?.line_total).toBe(360);
  await save("undo:takeBack", { setId });
  // The assistant's price counts as part of the adding. Otherwise the line would seem changed
  // since, and would be refused like the products in the test before.
  expect((await detail()).items).toEqual(before);
  await save("undo:takeBack", { setId, direction: "redo" });
  expect((await detail()).items).toEqual(priced);
});

test("how many there are is taken back at the price that one has got since", async () => {
  const { read, save } = askAs("office", createSampleServer());
  await save("entities:update", { entityId: lineId, attributes: { quantity: 5 } });
  await save("lines:repriceFromUnit", { entityId: lineId });
  // Read before the unit price is changed, so that this entry holds the change of quantity alone.
  const [changed] = (await read("entities:getDetail", { entityId: lineId }))?.timeline ?? [];
  await save("entities:update", { entityId: lineId, attributes: { unit_price: 400 } });
  await save("lines:repriceFromUnit", { entityId: lineId, typed: true });
  await save("undo:takeBack", { activityId: changed?._id });
  const { attributes } = (await read("entities:get", { entityId: lineId })) ?? {};
  // Only the quantity goes back, from 5 to 2. The total is worked out anew from what the line now
  // holds, 2 × 400 = 800; putting back the stored total would have lost the newer unit price.
  expect(attributes).toMatchObject({ quantity: 2, unit_price: 400, line_total: 800 });
});

test("a quote that went out, an invoice and its payment aren't taken back, what was noted of them and the job is", async () => {
  const server = createSampleServer();
  const owner = askAs("owner", server);
  const office = askAs("office", server);
  const projectId = "job-1044";
  const { quoteId } = await owner.save("quotes:send", { projectId, unpricedOk: true });
  const { reference } = await owner.save("quotes:accept", { quoteId });
  const { invoiceId } = await owner.save("invoices:create", { projectId, kind: "final" });
  const { total } = await owner.save("invoices:issue", { invoiceId, unpricedOk: true });
  await owner.save("invoices:recordPayment", { invoiceId, amount: total, at: Date.now(), method: "cash" });
  await owner.save("entities:update", { entityId: projectId, notes: "Ring first" });

  const { timeline = [] } = (await office.read("entities:getDetail", { entityId: projectId })) ?? {};
  const undoable = await office.read("undo:forActivity", { entityId: projectId });
  // Sending changes the quote's `sentAt`, and the invoice and payment are rows of paper tables, so
  // their entries are left out. Accepting leaves `sentAt` alone and stays undoable. The office may
  // take back what the owner did because its role runs jobs.
  expect(timeline.flatMap(({ _id, summary }) => (undoable[_id] ? summary : []))).toEqual([
    "Changed notes to Ring first",
    `Marked ${reference} as accepted`,
  ]);
  const payment = timeline.find(({ summary }) => summary.startsWith("Payment"));
  await expect(office.save("undo:takeBack", { activityId: payment?._id })).rejects.toThrow("You can't take that back.");
});
