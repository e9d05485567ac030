/*
 * Checks what a supplier gets to read on the paper of an order, and that mailing an order leaves
 * the approvals that were waiting untouched.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("the supplier reads on the order what was written for them, line by line", async () => {
  const server = createSampleServer();
  const written = { theirRef: "SH-88", deliverTo: "4 Wharf Road\nPyrmont", note: "Back in.\nMind the awning." };
  // Months count from 0 here, so 2 is March.
  const expectedAt = new Date(2031, 2, 6).getTime();
  await askAs("owner", server).save("purchases:update", { purchaseId: "purchase-crane", ...written, expectedAt });
  const headers = { authorization: `Bearer ${server.signIns.tokensFor("owner").access_token}` };
  const address = "https://zovri.example/api/purchases/purchase-crane/pdf";
  const paper = await (await server.handle(new Request(address, { headers }))).text();
  // Tj is the PDF operator that shows a string. Looking for it after each row proves that the
  // note's second line is drawn by itself, while the address is joined into one row.
  for (const row of [
    "Your reference: SH-88",
    "Deliver to: 4 Wharf Road, Pyrmont",
    "Wanted by: Thursday 6 March 2031",
    "Note: Back in.",
    "Mind the awning.",
  ])
    expect(paper).toContain(`(${row}) Tj`);
});

test("an order to a supplier who was typed by name leaves everybody's drafts waiting", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const waiting = () => read("agent:listApprovals", { status: "pending" });
  const before = await waiting();
  // No supplierId is given, so the order's own id stands in for the supplier's when the mail goes
  // out.
  const { purchaseId } = await save("purchases:create", { supplierName: "Anna's Bolts" });
  const mail = { to: ["anna@annas-bolts.example"], cc: [], subject: "Bolts", body: "Forty, please." };
  await save("purchases:sendEmail", { purchaseId, ...mail });
  // The length is checked too, because two empty lists would be equal without proving anything.
  expect([before.length > 0, await waiting()]).toEqual([true, before]);
});
