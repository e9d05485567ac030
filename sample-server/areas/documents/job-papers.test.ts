/*
 * Tests a job's papers through the server itself: calls made as the owner change the sample
 * business, then a paper is opened by its address and its words are read back from the PDF. open
 * signs in as a member of staff and fetches a path, and printed builds on it. Each test gets a new
 * server, so a name or setting changed in one can't reach the next.
 */
import { format } from "date-fns/format";
import { askAs } from "../../ask-as";
import type { SampleServer } from "../../engine/sample-server";
import { createSampleServer } from "../../server";
import { threads } from "../inbox/tables";
import type { StaffKey } from "../orgs/staff";

let server: SampleServer;
let owner: ReturnType<typeof askAs>;
beforeEach(() => {
  server = createSampleServer();
  owner = askAs("owner", server);
});

async function open(path: string, as: StaffKey = "owner"): Promise<Response> {
  const headers = { authorization: `Bearer ${server.signIns.tokensFor(as).access_token}` };
  return await server.handle(new Request(`https://zovri.example${path}`, { headers }));
}

/** What is printed on a paper, row by row. */
async function printed(jobId: string, paper: string): Promise<string[]> {
  const reply = await open(`/api/jobs/${jobId}/pdf/${paper}`);
  expect(reply.status).toBe(200);
  // Text stands uncompressed in these PDFs, each row as (words) Tj. The match is greedy, so it
  // counts on one Tj to a line. Brackets within the words carry a backslash, which is dropped
  // here: \(ABN 33\) becomes (ABN 33).
  return [...(await reply.text()).matchAll(/\((.*)\) Tj/g)].map(([, words = ""]) => words.replace(/\\(?=[()])/g, ""));
}

test("a paper that has gone says what the job said then", async () => {
  const jobId = "job-1042";
  const { quoteId } = await owner.save("quotes:send", { projectId: jobId, unpricedOk: true });
  const [invoice] = await owner.read("invoices:forProject", { projectId: jobId });
  // Naming the record's id asks for the paper that went out. The last check of this test leaves
  // the id off and gets the quote as the job stands now.
  const gone = [`quote?quote=${quoteId}`, `invoice?invoice=${invoice?._id}`];
  const printedNow = () => Promise.all(gone.map((paper) => printed(jobId, paper)));
  const before = await printedNow();

  const { parent } = (await owner.read("entities:getDetail", { entityId: jobId })) ?? {};
  await owner.save("entities:update", { entityId: parent?._id, name: "Moreau & Fille" });
  await owner.save("entities:update", { entityId: jobId, name: "Truck wrap" });
  expect(await printedNow()).toEqual(before);
  expect(await printed(jobId, "quote")).toEqual(expect.arrayContaining(["Truck wrap", "For: Moreau & Fille"]));
});

test("papers are made out to whoever pays, and the bills go there; what is issued stays as it is", async () => {
  const jobId = "job-1043";
  // Read before the payer is set: this invoice must keep the customer, while the one created
  // afterwards goes to the council.
  const [issued] = await owner.read("invoices:forProject", { projectId: jobId });
  await owner.save("jobs:setPayer", { entityId: jobId, payerId: "company-riverside" });
  expect(await printed(jobId, "quote")).toContain("For: Riverside Council, who pays for Fieldwork Events");
  expect(await printed(jobId, `invoice?invoice=${issued?._id}`)).toContain("For: Fieldwork Events");
  const next = await owner.save("invoices:create", { projectId: jobId, kind: "final" });
  const mails = [issued?._id, next.invoiceId].map((invoiceId) =>
    owner.read("invoices:emailPreview", { jobId, invoiceId }),
  );
  // Promise.all keeps the order of the ids, so the first names belong to the issued invoice and
  // the second to the new one.
  const people = (await Promise.all(mails)).map((mail) => mail.people?.to.map(({ name }) => name));
  expect(people).toEqual([["Priya Raman"], ["Ruth Okello"]]);
});

test("a quote has the customer's ABN, the lines' IDs, and no letter that can't be read", async () => {
  await owner.save("entities:update", { entityId: "line-1045-1", attributes: { item_code: "A7" } });
  // The item code set above comes before its line, and the ć that ends Goran Petrović's name
  // elsewhere in the sample business is printed as a plain c.
  const said = [
    "For: Metrobuild Constructions (ABN 33 444 555 666)",
    "Attention: Goran Petrovic",
    "A7: 9 x Fence mesh",
  ];
  expect(await printed("job-1045", "quote")).toEqual(expect.arrayContaining(said));
});

test("papers stay addressed to a person who gets another name, and go to them", async () => {
  const jobId = "job-1063";
  await owner.save("jobs:setAttention", { entityId: jobId, personId: "person-chloe" });
  // The name changes after the person is set on the job, so a copy of the old name kept there
  // would fail both checks.
  await owner.save("entities:update", { entityId: "person-chloe", name: "Chloe Adams-Lee" });
  expect(await printed(jobId, "quote")).toContain("Attention: Chloe Adams-Lee");
  const { people } = await owner.read("quotes:emailPreview", { jobId });
  expect(people?.to.map(({ name }) => name)).toEqual(["Chloe Adams-Lee"]);
});

test("a quote says how long it holds and how it is paid, before it goes as after", async () => {
  const jobId = "job-1050";
  const before = await printed(jobId, "quote");
  // The day comes from the reply to sending, yet the paper printed before that must already show
  // the same one. The 0 only stands in for a missing day, and would fail as 1 January 1970.
  const { quoteId, validUntil = 0 } = await owner.save("quotes:send", { projectId: jobId, unpricedOk: true });
  const held = `These prices hold until ${format(validUntil, "d MMMM yyyy")}.`;
  for (const paper of [before, await printed(jobId, `quote?quote=${quoteId}`)])
    expect(paper.slice(-2)).toEqual([held, "Terms: 50% deposit, 14 days"]);
});

test("an invoice says what is paid of it and asks for the rest alone", async () => {
  const jobId = "job-1025";
  const [invoice] = await owner.read("invoices:forProject", { projectId: jobId });
  const { _id: invoiceId, outstanding = 0 } = invoice ?? {};
  const paper = `invoice?invoice=${invoiceId}`;
  // toLocaleString sets the commas but adds no closing zeros: 1234.56 gives $1,234.56 and 1234.5
  // gives $1,234.5. The check therefore leans on the sum this invoice has.
  const owing = `$${outstanding.toLocaleString("en-AU")}`;
  expect(await printed(jobId, paper)).toEqual(
    expect.arrayContaining(["Paid", "Still to pay", owing, expect.stringMatching(/^Pay /)]),
  );
  await owner.save("invoices:recordPayment", { invoiceId, amount: outstanding, at: Date.now(), method: "bank" });
  // Paying exactly what was owed leaves zero. With these as the last two rows, no row that asks
  // for payment can follow them.
  expect((await printed(jobId, paper)).slice(-2)).toEqual(["Still to pay", "$0.00"]);
});

test("the packing list goes where the install is, with what is made; the job sheet tells the crew all they need", async () => {
  const jobId = "job-1042";
  const address = "4 Wharf Road, Pyrmont";
  await owner.save("entities:update", { entityId: jobId, attributes: { install_address: address } });
  const packed = await printed(jobId, "packing_list");
  expect(packed).toContain(address);
  // Installation is work and not a thing to pack, so the packing list leaves it out, while the job
  // sheet below must have it.
  expect(packed).not.toContain("1 x Installation");

  await owner.save("jobDates:add", { jobId, kind: "delivery", day: "2031-03-06" });
  const sheet = await printed(jobId, "job_sheet");
  expect(sheet).toContain(address);
  // Each pattern has to fit some row of the sheet. They pin the wording and leave open the sizes,
  // the number of the installation line and the rest of the phone number after 04. 6 March 2031 is
  // a Thursday, printed without its year.
  for (const said of [
    /^\d\d: 1 x Installation$/,
    /^Install: .* 7:00 am$/,
    /^Delivery: Thu 6 Mar$/,
    /^01: 1 x Fascia sign, \d+ . \d+ mm, ACM/,
    / 04\d\d /,
  ])
    expect(sheet).toContainEqual(expect.stringMatching(said));

  // No address is set for this job in the test, yet its list must still print one.
  expect(await printed("job-1047", "packing_list")).toContain("Suite 2, 18 Bay Street");
});

test("a paper that was e-mailed opens from the conversation, for those who see prices", async () => {
  const mail = { jobId: "job-1063", to: ["goran@example.com"], cc: [], subject: "Quote", body: "Here it is." };
  const { reference } = await owner.save("quotes:sendEmail", { ...mail, unpricedOk: true });
  // The conversation is found as the last thread in the store, so nothing may add another between
  // sending and this line.
  const { thread, messages } =
    (await owner.read("inbox:getThread", { threadId: server.store.list(threads).at(-1)?._id })) ?? {};
  expect(thread?.participantEmails[0]).toBe("goran@example.com");
  const [file] = messages?.[0]?.attachments ?? [];
  // One path serves three forms: the PDF itself, the number of its pages, and a single page as a
  // picture that keeps its words as text.
  const path = `/api/drive/${file?.driveFileId}`;
  expect(await (await open(path)).text()).toContain(`(Quote ${reference}) Tj`);
  expect(await (await open(`${path}?render=pages`)).json()).toEqual({ pages: 1 });
  expect(await (await open(`${path}?render=large&page=1`)).text()).toContain(`>Quote ${reference}</text>`);
  // The printer gets the same 404 as for a file that doesn't exist.
  expect((await open(path, "printer")).status).toBe(404);
});

test("while nobody is on a job, its papers can go to everybody at the customer", async () => {
  const job = { name: "Gate", stage: "quoting", customerId: "company-metrobuild" };
  const { entityId: jobId } = await owner.save("jobs:start", job);
  const { people, more } = await owner.read("quotes:emailPreview", { jobId });
  // With nobody on the job, the mail is addressed to no one, and the customer's people are offered
  // under more.
  expect([people?.to, more?.map(({ name }) => name)]).toEqual([[], ["Goran Petrović", "Chloe Adams"]]);
});

test("a job sheet has the code that opens its job, unless the business prints none", async () => {
  // Counts the PDF's re operators, which draw rectangles, as the bars. For job 1042 that is four
  // figures plus a beginning and an end: 6 x 5 = 30. match gives null when there are none, hence
  // the 0.
  const bars = async (path: string) => (await (await open(path)).text()).match(/ re\b/g)?.length ?? 0;
  const sheet = "/api/jobs/job-1042/pdf/job_sheet";
  // Five bars for each figure, and for what begins and ends them.
  expect(await bars(sheet)).toBe(30);
  expect(await bars("/api/jobs/job-1042/pdf/packing_list")).toBe(0);
  await owner.save("documents:setJobSheet", { scanCode: false });
  expect(await bars(sheet)).toBe(0);
});

test("a new layout can start from each that the app names, the production log among them", async () => {
  const { starters } = await owner.read("paper:templates");
  // Starters of the kind view are left out, and toEqual holds the others to this order as well as
  // these names.
  const offered = starters.filter(({ kind }) => kind !== "view").map(({ name }) => name);
  expect(offered).toEqual(["Production order", "Delivery label", "Stickers", "Production log"]);
});
