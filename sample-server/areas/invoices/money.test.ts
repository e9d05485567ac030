/*
 * Runs the sample server through its calls, as different roles, and checks that the money agrees
 * wherever it is shown. One test sweeps every sample project, one follows a single job from quote
 * to last payment, and the rest cover the next step, the margin and who may see or do what. Each
 * test makes its own server, so changes in one don't reach another. Amounts are compared in whole
 * cents, since the calls answer in dollars.
 */
import type { Invoice } from "../../../src/records/invoices";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { entities } from "../entities/tables";

/**
 * Rounding takes off what floating point leaves behind: 0.29 * 100 gives 28.999999999999996, which
 * becomes 29. A missing amount counts as 0.
 */
const cents = (dollars = 0) => Math.round(dollars * 100);

// Besides the sums, this gathers every state met on the way, so that sample data which stops
// showing one of them fails the test.
test("every paper of the sample business adds up, and every status is among them", async () => {
  const server = createSampleServer();
  const owner = askAs("owner", server);
  const states = new Set<string>();
  let withCents = 0;
  for (const { _id, stage } of server.store.list(entities, { kind: "project" })) {
    const { quotes } = await owner.read("quotes:forProject", { projectId: _id });
    const invoices = await owner.read("invoices:forProject", { projectId: _id });
    const { quoted, left, billed, paid, over } = await owner.read("invoices:billing", { projectId: _id });
    const totals = await owner.read("lines:totals", { jobId: _id });
    // "paid" is worked out when an invoice is read and stored as "open", so both have to be
    // counted as issued.
    const issued = invoices.filter(({ status }) => status === "open" || status === "paid");
    const total = (all: Invoice[], of: "total" | "amountPaid") => all.reduce((sum, one) => sum + cents(one[of]), 0);

    // The id stands beside the amount in these pairs so that a failure says which job it was.
    expect([_id, cents(quoted.subtotal)]).toEqual([_id, cents(totals.subtotal ?? 0)]);
    expect([_id, total(issued, "total")]).toEqual([_id, cents(billed.total)]);
    expect([_id, total(issued, "amountPaid")]).toEqual([_id, cents(paid)]);
    // What is billed and what is left make up the job's total, less anything billed beyond it.
    // With a job of 1000, billed at 1100 and nothing left, over is 100, and 1100 + 0 - 100 is 1000
    // again.
    expect([_id, cents(billed.total) + cents(left.total) - cents(over?.total)]).toEqual([
      _id,
      cents(totals.total ?? 0),
    ]);
    // The sum starts from the GST and adds each line without tax: lines of 100 and 50 with 15 GST
    // must come to 165. Drafts and cancelled invoices are checked as well.
    for (const { reference, lines, gst, total: sum } of invoices)
      expect([reference, lines.reduce((all, line) => all + cents(line.totalExTax), cents(gst))]).toEqual([
        reference,
        cents(sum),
      ]);
    if (stage === "paid") expect([_id, total(issued, "total")]).toEqual([_id, total(issued, "amountPaid")]);

    // Expiry goes before the stored status, and reopened before draft below, so each paper adds
    // one state of its own kind.
    for (const { status, expired } of quotes) states.add(`quote ${expired ? "expired" : status}`);
    for (const { status, reopened, madeInXero, overdueDays, amountPaid } of invoices) {
      states.add(`invoice ${reopened ? "reopened" : status}`);
      if (overdueDays) states.add("overdue");
      if (status === "open" && amountPaid) states.add("part paid");
      if (madeInXero) states.add("made in Xero");
    }
    // Counts the jobs whose total isn't in whole dollars; without some of these, the checks above
    // would say little about rounding.
    if (cents(totals.total ?? 0) % 100) withCents += 1;
  }
  // The list has to match exactly, so a new state in the sample fails here just as a lost one
  // does. Sorting makes the order of the jobs irrelevant.
  expect([...states].sort()).toEqual([
    ...["invoice draft", "invoice open", "invoice paid", "invoice reopened", "invoice void"],
    ...["made in Xero", "overdue", "part paid"],
    ...["quote accepted", "quote declined", "quote draft", "quote expired", "quote sent", "quote superseded"],
  ]);
  expect(withCents).toBeGreaterThan(5);
});

test("a job goes from quote to paid, to the cent", async () => {
  const server = createSampleServer();
  const owner = askAs("owner", server);
  const projectId = "job-1070";
  const stage = () => server.store.find(entities, projectId)?.stage;
  // A price with odd cents, so that the deposit, the tax and the final invoice have something to
  // round.
  const odd = { entityId: "line-1070-1", attributes: { line_total: 1480.15, unit_price: 1480.15 } };
  await owner.save("entities:update", odd);

  await expect(owner.save("quotes:send", { projectId })).rejects.toThrow("1 line has no price yet.");
  // With unpricedOk the quote goes out in spite of the line without a price. Sending the unchanged
  // quote once more is told apart by again.
  const quote = await owner.save("quotes:send", { projectId, unpricedOk: true });
  expect([quote.again, stage()]).toEqual([false, "quote_sent"]);
  expect((await owner.save("quotes:send", { projectId, unpricedOk: true })).again).toBe(true);

  // Tax alone is enough to make the sent quote differ from the job. It is switched back on before
  // the customer accepts, so the later sums include it.
  await owner.save("documents:setTax", { gstRegistered: false });
  expect((await owner.read("quotes:forProject", { projectId })).changedSinceSent).toBe(true);
  await owner.save("documents:setTax", { gstRegistered: true });

  const { deposit } = await owner.save("quotes:accept", { quoteId: quote.quoteId, po: "PO 7" });
  expect(stage()).toBe("in_progress");
  // Accepting the quote has already made the deposit invoice, as a draft and with the customer's
  // order number on it.
  const [draft] = await owner.read("invoices:forProject", { projectId });
  expect(draft).toMatchObject({ kind: "deposit", status: "draft", total: deposit?.total, customerPo: "PO 7" });
  const bank = { at: Date.now(), method: "bank" };
  await owner.save("invoices:issue", { invoiceId: draft?._id });
  // This pays the whole deposit. The invoice is settled by it, yet the job stays in progress,
  // because a job counts as paid only once a final invoice is issued too.
  const half = { invoiceId: draft?._id, amount: deposit?.total, ...bank };
  expect(await owner.save("invoices:recordPayment", half)).toEqual({ settled: true, amountPaid: deposit?.total });
  expect(stage()).toBe("in_progress");

  // A function, since the answer has to be read again after each change.
  const next = async () => (await owner.read("invoices:billing", { projectId })).progress?.next;
  expect(await next()).toBe("Issue the final invoice once the job is done");
  await owner.save("entities:update", { entityId: projectId, stage: "to_invoice" });
  expect(await next()).toBe("Issue the final invoice");
  await owner.save("entities:update", { entityId: projectId, stage: "in_progress" });
  const { invoiceId } = await owner.save("invoices:create", { projectId, kind: "final" });
  // The stage is "in_progress" again, as it was for the first answer; it is the waiting draft that
  // changes what comes next.
  expect(await next()).toBe("Issue the final invoice");
  // Setting attributes to undefined after the spread leaves the new name as the only change. That
  // is enough to stop the draft from being issued, though no amount differs.
  await owner.save("entities:update", { ...odd, attributes: undefined, name: "Lettering, by hand" });
  await expect(owner.save("invoices:issue", { invoiceId, unpricedOk: true })).rejects.toThrow("has changed since");
  const { changes } = await owner.read("quotes:forProject", { projectId });
  expect(changes).toEqual([{ text: expect.stringContaining("is now “Lettering, by hand”") }]);
  // Refreshing brings the draft up to the job as it is now. The price change after it puts the two
  // apart again, which needs a second refresh.
  await owner.save("invoices:update", { invoiceId, refresh: true });
  await owner.save("entities:update", { ...odd, attributes: { line_total: 1500.05, unit_price: 1500.05 } });
  // Unpriced lines are looked at before changes, so this draft, which has both troubles, is
  // refused for the price first and for the change once unpricedOk is given.
  await expect(owner.save("invoices:issue", { invoiceId })).rejects.toThrow("no price");
  await expect(owner.save("invoices:issue", { invoiceId, unpricedOk: true })).rejects.toThrow("has changed since");
  await owner.save("invoices:update", { invoiceId, refresh: true });
  const final = await owner.save("invoices:issue", { invoiceId, unpricedOk: true });
  expect(stage()).toBe("invoiced");
  const { total } = await owner.read("lines:totals", { jobId: projectId });
  // Deposit and final invoice together must give the job's total exactly, with no cent lost or
  // made by the split.
  expect(cents(final.total) + cents(deposit?.total)).toBe(cents(total ?? 0));

  // One cent short must keep the job at "invoiced"; the last cent then moves it to "paid".
  await owner.save("invoices:recordPayment", { invoiceId, amount: final.total - 0.01, ...bank });
  expect(stage()).toBe("invoiced");
  expect((await owner.save("invoices:recordPayment", { invoiceId, amount: 0.01, ...bank })).settled).toBe(true);
  expect(stage()).toBe("paid");
});

// Each row puts a job at a stage, job-1070 unless it names another, and expects one next step. The
// same stage can give different answers: "in_progress" appears with four, depending on quote,
// draft and prices.
test.each([
  { stage: "quoting", next: "Send the quote" },
  { stage: "in_progress", next: "Issue the deposit invoice" },
  { stage: "to_invoice", next: "Issue the final invoice" },
  { stage: "in_progress", drafts: "final", next: "Issue the final invoice" },
  { stage: "in_progress", projectId: "job-1060", next: "The customer says yes to the quote" },
  { stage: "quoting", projectId: "job-1045", adds: "line-1045-1", next: "The customer says yes to the quote" },
  { stage: "in_progress", projectId: "job-q342", next: "Price the job's lines" },
])("what comes next can be done: $next", async ({ projectId = "job-1070", stage, drafts, adds, next }) => {
  const { read, save } = askAs("owner", createSampleServer());
  await save("entities:update", { entityId: projectId, stage });
  // Duplicating a line changes the job before its quote is sent. The stage was set to "quoting"
  // beforehand, and the answer after sending is to wait for the customer.
  if (adds) {
    await save("lines:duplicate", { lineIds: [adds] });
    await save("quotes:send", { projectId });
  }
  if (drafts) await save("invoices:create", { projectId, kind: drafts });
  expect((await read("invoices:billing", { projectId })).progress?.next).toBe(next);
});

test("the expected margin is that of what is charged, whatever the job has come to since its quote", async () => {
  const owner = askAs("owner", createSampleServer());
  const margin = async () => (await owner.read("lines:totals", { jobId: "job-1045" })).estimatedMarginPercent;
  const before = await margin();
  // The line's price goes to 90,000 after the quote, and the margin must stay at 95 percent.
  await owner.save("entities:update", { entityId: "line-1045-1", attributes: { line_total: 90_000 } });
  expect([before, await margin()]).toEqual([95, 95]);
});

test("the office sees the money and issues nothing; the printer is told of none", async () => {
  const server = createSampleServer();
  const [office, printer] = [askAs("office", server), askAs("printer", server)];
  expect((await office.read("invoices:billing", { projectId: "job-1043" })).mayInvoice).toBe(false);
  await expect(office.save("invoices:create", { projectId: "job-1032", kind: "final" })).rejects.toThrow("Only owners");
  // The printer is refused at the reading itself, for invoices, billing and quotes alike, and
  // doesn't merely get them with the amounts left out.
  for (const path of ["invoices:forProject", "invoices:billing", "quotes:forProject"] as const)
    await expect(printer.read(path, { projectId: "job-1043" })).rejects.toThrow("Ask the office about prices.");
});
