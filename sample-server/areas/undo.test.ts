import { askAs } from "../ask-as";
import { createSampleServer } from "../server";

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
  expect(timeline.flatMap(({ _id, summary }) => (undoable[_id] ? summary : []))).toEqual([
    "Changed notes to Ring first",
    `${reference} was accepted`,
  ]);
  const payment = timeline.find(({ summary }) => summary.startsWith("Payment"));
  await expect(office.save("undo:takeBack", { activityId: payment?._id })).rejects.toThrow("You can't take that back.");
});
