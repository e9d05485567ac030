import { askAs } from "../../ask-as";
import type { SampleServer } from "../../engine/sample-server";
import { createSampleServer } from "../../server";

let server: SampleServer;
let owner: ReturnType<typeof askAs>;
beforeEach(() => {
  server = createSampleServer();
  owner = askAs("owner", server);
});

const jobId = "job-1042";

/** What is printed on a paper, row by row. */
async function printed(paper: string): Promise<string[]> {
  const headers = { authorization: `Bearer ${server.signIns.tokensFor("owner").access_token}` };
  const path = `https://zovri.example/api/jobs/${jobId}/pdf/${paper}`;
  const reply = await server.handle(new Request(path, { headers }));
  expect(reply.status).toBe(200);
  return [...(await reply.text()).matchAll(/\((.*)\) Tj/g)].map(([, words = ""]) => words);
}

test("a paper that has gone says what the job said then", async () => {
  const { quoteId } = await owner.save("quotes:send", { projectId: jobId, unpricedOk: true });
  const [invoice] = await owner.read("invoices:forProject", { projectId: jobId });
  const gone = [`quote?quote=${quoteId}`, `invoice?invoice=${invoice?._id}`];
  const before = await Promise.all(gone.map(printed));

  const { parent } = (await owner.read("entities:getDetail", { entityId: jobId })) ?? {};
  await owner.save("entities:update", { entityId: parent?._id, name: "Moreau & Fille" });
  await owner.save("entities:update", { entityId: jobId, name: "Truck wrap" });
  expect(await Promise.all(gone.map(printed))).toEqual(before);
  expect(await printed("quote")).toContain("For Moreau & Fille: Truck wrap");
});
