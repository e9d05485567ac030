import { askAs } from "../../ask-as";
import type { SampleServer } from "../../engine/sample-server";
import { createSampleServer } from "../../server";

let server: SampleServer;
let owner: ReturnType<typeof askAs>;
beforeEach(() => {
  server = createSampleServer();
  owner = askAs("owner", server);
});

async function open(path: string) {
  const reply = await server.handle(new Request(new URL(path, "https://zovri.example")));
  return { status: reply.status, text: await reply.text() };
}

test("whoever has a link sees what it is for without a sign-in, until it is turned off", async () => {
  const job = { projectId: "job-1042" };
  const [quote] = (await owner.read("quotes:forProject", job)).quotes;
  const { url } = await owner.save("documentLinks:quote", { quoteId: quote?._id });
  const install = `/install/${(await owner.save("portal:issueInstallLink", job)).token}`;
  const portal = `/portal/${(await owner.save("portal:issue", job)).token}`;

  expect(await open(url)).toEqual({ status: 200, text: expect.stringContaining(`(Quote ${quote?.reference}) Tj`) });
  expect((await owner.read("quotes:forProject", job)).quotes[0]?.link).toMatchObject({ views: 1 });
  const { text } = await open(install);
  for (const said of ["212 Marrickville Road", "1 × Fascia sign"]) expect(text).toContain(said);
  expect(text).not.toContain("$");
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
  for (const change of ["invoices:reopen", "invoices:issue", "invoices:voidInvoice"] as const) {
    await owner.save(change, invoice);
    statuses.push((await open(url)).status);
  }
  expect(statuses).toEqual([404, 200, 404]);

  const job = { projectId: "job-1061" };
  const [latest] = (await owner.read("quotes:forProject", job)).quotes;
  const quote = await owner.save("documentLinks:quote", { quoteId: latest?._id });
  expect((await open(quote.url)).status).toBe(200);
  await owner.save("quotes:decline", { quoteId: latest?._id });
  expect((await open(quote.url)).status).toBe(404);
});
