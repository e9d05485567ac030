/*
 * Tests that drafts and work done by hand keep step: what was done or deleted elsewhere takes a
 * draft off the list, and an approved draft has the effect that the same work by hand would have.
 * Each test makes its own server, changes it through the named calls or by approving, and then
 * reads the result back through the calls that the app uses.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { threads } from "../inbox/tables";
import { type StaffKey, staff } from "../orgs/staff";
import { approvalAddresses } from "./approvals";

/**
 * Approving is a POST address that takes a Request, not one of the named calls that askAs saves
 * with, so it is called directly with a visit for that member of staff.
 */
const approving =
  ({ store }: ReturnType<typeof createSampleServer>) =>
  async (as: StaffKey, approvalId: string) => {
    // The list is narrowed to one id, so it holds one person at most; for an unknown key nothing
    // is approved.
    const [person] = store.list(staff, { _id: as });
    const request = new Request("http://localhost", {
      method: "POST",
      body: JSON.stringify({ approvalId, approve: true }),
    });
    if (person) await approvalAddresses["POST /api/approvals/decide"](store.visit(person), request);
  };

test("an invoice that was issued by hand meanwhile still goes out", async () => {
  const server = createSampleServer();
  const { save } = askAs("owner", server);
  await save("invoices:issue", { invoiceId: "invoice-1030-2" });
  await approving(server)("owner", "approval-2");
  // Mails are found by the job that they are filed on, so this also shows that the mail was filed
  // there. The exact list below allows one mail and no second.
  const mails = server.store.list(threads).filter(({ filedOn }) => filedOn.includes("job-1030"));
  expect(mails.map(({ subject }) => subject)).toEqual(["Invoice JI1030-2 for the auction boards"]);
});

test("a paper that somebody has e-mailed by hand waits for nobody's yes", async () => {
  const server = createSampleServer();
  const { read, save } = askAs("owner", server);
  const waiting = async () => (await read("agent:listApprovals", { status: "pending" })).map(({ kind }) => kind);
  expect(await waiting()).toEqual(["send_invoice_email", "send_email", "send_quote_email"]);
  const mail = { to: ["oliver.pratt@elleryhotel.example"], cc: [], subject: "The quote", body: "Here it is." };
  // The office sends it, while the draft is the owner's: what counts is that the paper went out,
  // not who sent it.
  await askAs("office", server).save("quotes:sendEmail", { jobId: "job-1073", unpricedOk: true, ...mail });
  expect(await waiting()).toEqual(["send_invoice_email", "send_email"]);
  await save("invoices:issue", { invoiceId: "invoice-1030-2" });
  await save("invoices:sendEmail", { jobId: "job-1030", invoiceId: "invoice-1030-2", ...mail });
  expect(await waiting()).toEqual(["send_email"]);
});

// Each row gives the reason, whose draft it is, its kind, and the call that makes it needless. The
// customer's row reaches the quote only through the job's parent, and the recipient's row only
// through the address in `to`. With `as const` the paths keep their literal types for `save`.
test.each([
  ["its e-mail is deleted", "owner", "send_email", "inbox:deleteThread", { threadId: "thread-everything" }],
  ["whoever it goes to is archived", "owner", "send_email", "entities:archive", { entityId: "person-ruth" }],
  ["its job is archived", "owner", "send_quote_email", "entities:archive", { entityId: "job-1073" }],
  ["its job is deleted", "owner", "send_quote_email", "jobs:remove", { entityId: "job-1073" }],
  ["the customer is archived", "owner", "send_quote_email", "entities:archive", { entityId: "company-ellery" }],
  ["its invoice is deleted", "owner", "send_invoice_email", "invoices:deleteDraft", { invoiceId: "invoice-1030-2" }],
  ["its invoice is cancelled", "owner", "send_invoice_email", "invoices:voidInvoice", { invoiceId: "invoice-1030-2" }],
  ["its event is removed", "office", "delete_calendar_event", "calendar:remove", { eventId: "event-5" }],
] as const)("when %s, the %s's drafted %s waits no more", async (_when, whose, kind, path, args) => {
  const server = createSampleServer();
  const { read, save } = askAs(whose, server);
  const waiting = () => read("agent:listApprovals", { status: "pending" });
  // It has to be fetched before the change, because afterwards the list no longer gives its id.
  const draft = (await waiting()).find((one) => one.kind === kind);
  await save(path, args);
  expect(await waiting()).not.toContainEqual(draft);
  // A page that was loaded earlier can still send the id, so leaving the list isn't enough: the
  // decision has to be refused too.
  await expect(approving(server)(whose, draft?._id ?? "")).rejects.toThrow("It isn't needed any more");
});

test("what was approved is done wherever one looks", async () => {
  const server = createSampleServer();
  const approve = approving(server);
  const { read } = askAs("owner", server);
  // This is a function so that each call reads the calendar afresh after an approval.
  const titles = async () =>
    (await read("calendar:listRange", { from: Date.now(), to: Date.now() + 9 * 86_400_000, limit: 99 })).map(
      ({ title }) => title,
    );

  await approve("owner", "approval-9");
  expect((await read("quotes:forProject", { projectId: "job-1073" })).quotes).toMatchObject([
    { reference: "Q1073", status: "sent" },
  ]);
  // The invoice is approved without being issued first, so its status shows that approving did
  // both.
  await approve("owner", "approval-2");
  expect(await read("invoices:forProject", { projectId: "job-1030" })).toContainEqual(
    expect.objectContaining({ reference: "JI1030-2", status: "open" }),
  );
  await approve("office", "approval-1");
  const { messages = [] } =
    (await askAs("office", server).read("inbox:getThread", { threadId: "thread-summit-10" })) ?? {};
  // The reply has to be the last message of its conversation, with the draft's own copy address.
  expect(messages.at(-1)).toMatchObject({
    to: ["priya@fieldworkevents.example"],
    cc: ["dock.office@wharfside.example"],
  });
  await approve("office", "approval-3");
  expect(await titles()).toContainEqual(expect.stringMatching(/^Measure the Grand Ballroom/));
  await approve("office", "approval-5");
  expect(await titles()).not.toContain("Site visit, Marrickville");
});
