import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("whoever has a link sees what it is for without a sign-in, until it is turned off", async () => {
  const server = createSampleServer();
  const owner = askAs("owner", server);
  const open = async (path: string) => {
    const reply = await server.handle(new Request(new URL(path, "https://zovri.example")));
    return { status: reply.status, text: await reply.text() };
  };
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
