import { askAs } from "../../ask-as";
import type { SampleServer } from "../../engine/sample-server";
import { createSampleServer } from "../../server";

let server: SampleServer;
let owner: ReturnType<typeof askAs>;
beforeEach(() => {
  server = createSampleServer();
  owner = askAs("owner", server);
});

/** What is printed on a paper, row by row. */
async function printed(jobId: string, paper: string): Promise<string[]> {
  const headers = { authorization: `Bearer ${server.signIns.tokensFor("owner").access_token}` };
  const path = `https://zovri.example/api/jobs/${jobId}/pdf/${paper}`;
  const reply = await server.handle(new Request(path, { headers }));
  expect(reply.status).toBe(200);
  return [...(await reply.text()).matchAll(/\((.*)\) Tj/g)].map(([, words = ""]) => words);
}

test("a paper that has gone says what the job said then", async () => {
  const jobId = "job-1042";
  const { quoteId } = await owner.save("quotes:send", { projectId: jobId, unpricedOk: true });
  const [invoice] = await owner.read("invoices:forProject", { projectId: jobId });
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
  const [issued] = await owner.read("invoices:forProject", { projectId: jobId });
  await owner.save("jobs:setPayer", { entityId: jobId, payerId: "company-riverside" });
  expect(await printed(jobId, "quote")).toContain("For: Riverside Council, who pays for Fieldwork Events");
  expect(await printed(jobId, `invoice?invoice=${issued?._id}`)).toContain("For: Fieldwork Events");
  const next = await owner.save("invoices:create", { projectId: jobId, kind: "final" });
  const mails = [issued?._id, next.invoiceId].map((invoiceId) =>
    owner.read("invoices:emailPreview", { jobId, invoiceId }),
  );
  const people = (await Promise.all(mails)).map((mail) => mail.people?.to.map(({ name }) => name));
  expect(people).toEqual([["Priya Raman"], ["Ruth Okello"]]);
});

test("papers stay addressed to a person who gets another name, and go to them", async () => {
  const jobId = "job-1063";
  await owner.save("jobs:setAttention", { entityId: jobId, personId: "person-chloe" });
  await owner.save("entities:update", { entityId: "person-chloe", name: "Chloe Adams-Lee" });
  expect(await printed(jobId, "quote")).toContain("Attention: Chloe Adams-Lee");
  const { people } = await owner.read("quotes:emailPreview", { jobId });
  expect(people?.to.map(({ name }) => name)).toEqual(["Chloe Adams-Lee"]);
});

test("the packing list goes where the install is", async () => {
  const attributes = { install_address: "4 Wharf Road, Pyrmont" };
  await owner.save("entities:update", { entityId: "job-1042", attributes });
  expect(await printed("job-1042", "packing_list")).toContain("4 Wharf Road, Pyrmont");
  expect(await printed("job-1047", "packing_list")).toContain("Suite 2, 18 Bay Street");
});
