/*
 * Checks two rules of deletion, each on a fresh sample server: an issued invoice holds a job for
 * good, and a job from the bin comes back with the number it had.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { invoices } from "../invoices/tables";

test("a job isn't deleted once an invoice of it has gone out, whatever has become of that since", async () => {
  const server = createSampleServer();
  const { read, save } = askAs("owner", server);
  const entityId = "job-1053";
  const refused = "It has an invoice, and invoices have to be kept.";
  const [deposit] = server.store.list(invoices, { projectId: entityId, status: "open" });
  const invoiceId = deposit?._id;
  const stays = async () => {
    // The preview only tells, so the removal has to refuse by itself, with the same words.
    expect(await read("jobs:deletePreview", { entityId })).toMatchObject({ refused });
    await expect(save("jobs:remove", { entityId })).rejects.toThrow(refused);
  };
  await stays();
  const [payment] = (await read("invoices:forProject", { projectId: entityId }))[0]?.payments ?? [];
  await save("invoices:removePayment", { paymentId: payment?._id });
  await save("invoices:reopen", { invoiceId });
  // What counts is that the invoice was issued once, not the status it has now.
  await stays();
  await save("invoices:voidInvoice", { invoiceId });
  await stays();
});

test("a job that is only quoted is deleted and brought back under its own number, also when others were started since", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const start = async (name: string) => {
    const { entityId } = await save("jobs:start", { name, stage: "quoting" });
    return entityId;
  };
  const first = await start("Awning");
  const { binId } = await save("jobs:remove", { entityId: first });
  // Started while the first job is in the bin. Were that one numbered 1080, this one has to get
  // 1081, or two jobs would share a number after the restore.
  const second = await start("Banner");
  await save("jobs:restoreDeleted", { binId });
  const numbers = await Promise.all(
    [first, second].map(async (entityId) => (await read("entities:get", { entityId }))?.number),
  );
  expect(numbers[1]).toBe(Number(numbers[0]) + 1);
});
