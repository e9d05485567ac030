/*
 * Checks how invoices, purchase orders and settings act together with Xero, by asking an
 * in-process server through `askAs`. Each test makes its own server, and its steps build on one
 * another, so their order matters.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import type { StaffKey } from "../orgs/staff";

test("an invoice stands in Xero as it does on its job", async () => {
  const owner = askAs("owner", createSampleServer());
  const projectId = "job-1030";
  // Reads the job's final invoice afresh on each call, so every check sees what the last save has
  // left.
  const invoice = async () =>
    (await owner.read("invoices:forProject", { projectId })).find(({ kind }) => kind === "final");
  const invoiceId = (await invoice())?._id;
  expect((await invoice())?.xero).toBeUndefined();
  // The order is the point: reopening an issued invoice leaves it waiting for Xero, while
  // reopening a voided one leaves nothing of Xero on it.
  for (const [path, xero] of [
    ["invoices:issue", { state: "synced", status: "AUTHORISED" }],
    ["invoices:reopen", { state: "waiting" }],
    ["invoices:issue", { state: "synced", status: "AUTHORISED" }],
    ["invoices:voidInvoice", { state: "synced", status: "VOIDED" }],
    ["invoices:reopen", undefined],
  ] as const) {
    await owner.save(path, { invoiceId, ...(path === "invoices:issue" && { asItIs: true }) });
    const now = (await invoice())?.xero;
    // The path is compared along with the state so that a failure names its step; where `xero` is
    // undefined, the `&&` passes that on as the expected value.
    expect([path, now]).toEqual([path, xero && expect.objectContaining(xero)]);
  }
});

test("a sync sends what waits for Xero, and an order becomes a bill when it arrives", async () => {
  const owner = askAs("owner", createSampleServer());
  // The sample's own count is read first, because the check after the sync is relative to it.
  const { problems, invoicesSent = 0 } = await owner.read("xero:status");
  expect(problems).toEqual([expect.objectContaining({ projectId: "job-1053" })]);
  expect(await owner.save("xero:syncNow")).toMatchObject({ sent: 2, bills: 0 });
  expect(await owner.read("xero:status")).toMatchObject({ problems: [], invoicesSent: invoicesSent + 2 });

  const arrive = (purchaseId: string) => owner.save("purchases:setStatus", { purchaseId, status: "received" });
  const bill = async (purchaseId: string) => (await owner.read("purchases:get", { purchaseId }))?.xero;
  await arrive("purchase-1");
  expect(await bill("purchase-1")).toEqual({ sent: true, status: "DRAFT" });
  // With bills off, an order that arrives gets none. Once they are on again, the sync makes up for
  // it: `bills` is 1 and not 2, since purchase-1 has its bill already.
  await owner.save("xero:saveSettings", { bills: false });
  await arrive("purchase-2");
  expect(await bill("purchase-2")).toBeUndefined();
  await owner.save("xero:saveSettings", { bills: true });
  expect(await owner.save("xero:syncNow")).toMatchObject({ sent: 0, bills: 1 });
});

test("where Xero numbers the invoices, one takes its next number when it is issued, and keeps it", async () => {
  const { save } = askAs("owner", createSampleServer());
  await save("xero:saveSettings", { invoicesIn: "xero" });
  const { invoiceId } = await save("invoices:create", { projectId: "job-1058", kind: "final" });
  // One after INV-0871, the highest number in the sample link. Issuing again after a reopen has to
  // give 0872 once more, not 0873.
  expect(await save("invoices:issue", { invoiceId })).toMatchObject({ reference: "INV-0872" });
  await save("invoices:reopen", { invoiceId });
  expect(await save("invoices:issue", { invoiceId })).toMatchObject({ reference: "INV-0872" });
});

test("what invoices in Xero come to is only for those who see prices", async () => {
  const server = createSampleServer();
  const unmatched = async (as: StaffKey) => (await askAs(as, server).read("xero:status")).unmatched;
  expect(await unmatched("owner")).toContainEqual(expect.objectContaining({ total: 1240.5 }));
  // For the installer the whole list is missing, not just the totals in it.
  expect(await unmatched("installer")).toBeUndefined();
});
