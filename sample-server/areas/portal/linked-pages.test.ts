/*
 * Follows the links that are sent to people outside the business, from the save that makes them to
 * the page they open. The owner's saves go straight to the sample server, while `open` asks for
 * the address over the HTTP handler without a sign-in. The tests check what each page says or
 * leaves out, and that a link answers 404 once it is turned off, its paper is withdrawn or its job
 * is deleted.
 */
import type { IncomingMessage, ServerResponse } from "node:http";
import { PassThrough } from "node:stream";
import { text } from "node:stream/consumers";
import { askAs } from "../../ask-as";
import { serveSample } from "../../engine/http";
import type { SampleServer } from "../../engine/sample-server";
import { createSampleServer } from "../../server";

let server: SampleServer;
let owner: ReturnType<typeof askAs>;
// Each test gets a new server, so links and changes from one don't reach the next.
beforeEach(() => {
  server = createSampleServer();
  owner = askAs("owner", server);
});

/** Over HTTP, where an address that isn't the server's opens the staff's app. */
async function open(address: string) {
  // The base is there only to read bare paths like `/install/…`; a full address keeps its own.
  // Either way just the path is asked for.
  const { pathname: url } = new URL(address, "https://zovri.example");
  // One stream takes what the server writes and gives it back to be read. The status stays 0 until
  // `writeHead` is called.
  const reply = Object.assign(new PassThrough(), { status: 0, writeHead: (status: number) => (reply.status = status) });
  // Doesn't set a status, so an address that falls through to the app shows up as 0 and not as
  // 200.
  const opensApp = () => reply.end("The staff's app");
  const incoming = { url, method: "GET", headers: {} } as IncomingMessage;
  await serveSample(server)(incoming, reply as unknown as ServerResponse, opensApp);
  // Reading the text waits for the end of the reply, and the status is looked at after that.
  return { text: await text(reply), status: reply.status };
}

test("whoever has a link sees what it is for without a sign-in, until it is turned off", async () => {
  const job = { projectId: "job-1042" };
  const [quote] = (await owner.read("quotes:forProject", job)).quotes;
  const { url } = await owner.save("documentLinks:quote", { quoteId: quote?._id });
  // Gives the installer's page a note to show, which is looked for below.
  await owner.save("entities:update", { entityId: "line-1042-1", attributes: { install_notes: "Mind the awning" } });
  const install = `/install/${(await owner.save("portal:issueInstallLink", job)).token}`;
  const portal = `/portal/${(await owner.save("portal:issue", job)).token}`;

  // The quote comes as a PDF, where `(…) Tj` is the instruction that draws a piece of text.
  expect(await open(url)).toEqual({ status: 200, text: expect.stringContaining(`(Quote ${quote?.reference}) Tj`) });
  // The opening just above is the one view that is counted.
  expect((await owner.read("quotes:forProject", job)).quotes[0]?.link).toMatchObject({ views: 1 });
  const shown = (await open(install)).text;
  for (const said of ["212 Marrickville Road", "1 × Fascia sign: Mind the awning"]) expect(shown).toContain(said);
  // The installer's page shows no prices.
  expect(shown).not.toContain("$");
  expect((await open(portal)).text).not.toContain("Brightwater");

  await owner.save("documentLinks:turnOff", { quoteId: quote?._id });
  await owner.save("portal:revokeInstallLink", job);
  await owner.save("portal:revoke", job);
  for (const path of [url, install, portal])
    expect(await open(path)).toEqual({ status: 404, text: expect.stringContaining("no longer available") });
});

test("the customer's link asks for no money while an invoice is cancelled or open to change, and for no yes to an old quote", async () => {
  const invoice = { invoiceId: "invoice-1024-2" };
  const { url } = await owner.save("documentLinks:invoice", invoice);
  const statuses: number[] = [];
  // The order matters: the invoice is opened for change, issued again and then cancelled, and the
  // same address is tried after each step.
  for (const change of ["invoices:reopen", "invoices:issue", "invoices:voidInvoice"] as const) {
    await owner.save(change, invoice);
    statuses.push((await open(url)).status);
  }
  expect(statuses).toEqual([404, 200, 404]);

  const job = { projectId: "job-1061" };
  const [latest] = (await owner.read("quotes:forProject", job)).quotes;
  const quote = await owner.save("documentLinks:quote", { quoteId: latest?._id });
  // Opened once before the quote is declined, so that the 404 after it can only come from that.
  expect((await open(quote.url)).status).toBe(200);
  await owner.save("quotes:decline", { quoteId: latest?._id });
  expect((await open(quote.url)).status).toBe(404);
});

test("the links of a deleted job open nothing, until it is back", async () => {
  const job = { projectId: "job-1061" };
  const [quote] = (await owner.read("quotes:forProject", job)).quotes;
  const links = [
    (await owner.save("documentLinks:quote", { quoteId: quote?._id })).url,
    `/install/${(await owner.save("portal:issueInstallLink", job)).token}`,
    `/portal/${(await owner.save("portal:issue", job)).token}`,
  ];
  // A function, because the same three links are opened twice: while the job is deleted and after
  // it is back.
  const statuses = () => Promise.all(links.map(async (link) => (await open(link)).status));
  const { binId } = await owner.save("jobs:remove", { entityId: job.projectId });
  expect(await statuses()).toEqual([404, 404, 404]);
  // The same links work again, so deleting a job doesn't use up their tokens.
  await owner.save("jobs:restoreDeleted", { binId });
  expect(await statuses()).toEqual([200, 200, 200]);
});

test("a customer's order link opens that page with their details", async () => {
  const order = { sourceId: "order-venue-signs", customerId: "company-luna" };
  const { url, pageName } = await owner.save("orderPages:customerLink", order);
  const { status, text: shown } = await open(url);
  expect(status).toBe(200);
  for (const said of [pageName, "Luna Dental"]) expect(shown).toContain(said);
});
