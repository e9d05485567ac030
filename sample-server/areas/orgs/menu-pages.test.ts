/*
 * Checks what switching menu pages does to the calls behind them: a page that is off refuses its
 * own lists with 403, while the same records stay readable on a job. Roles are tested by opening a
 * page to one and closing it again.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("what stands on a page that is switched off for everyone stays on the jobs", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const jobId = "job-1042";
  const onJob = async () => ({
    emails: (await read("entities:getDetail", { entityId: jobId }))?.threads?.length,
    orders: (await read("purchases:list", { projectId: jobId, limit: 100 })).map(({ totalExTax }) => totalExTax),
  });
  const before = await onJob();
  // Makes sure that there are emails and at least one order to lose, or comparing before with
  // after would prove nothing.
  expect(before).toMatchObject({ emails: expect.any(Number), orders: expect.arrayContaining([expect.any(Number)]) });
  for (const page of ["inbox", "purchases"]) await save("orgs:setMenuPage", { page, on: false });
  expect(await onJob()).toEqual(before);
  // The same call as in `onJob`, but without a job, so it asks for the page's whole list.
  await expect(read("purchases:list", { limit: 100 })).rejects.toMatchObject({ status: 403 });
  await expect(read("inbox:listThreads", { mailbox: "mine", limit: 9 })).rejects.toMatchObject({ status: 403 });
});

test("a role opens the pages that are put into its menu, and none are offered that aren't for it", async () => {
  const server = createSampleServer();
  const [owner, installer] = [askAs("owner", server), askAs("installer", server)];
  const page = { page: "activity", role: "install" };
  const opens = () => installer.read("timeline:team", { scope: "everyone" });
  await expect(opens()).rejects.toMatchObject({ status: 403 });
  await owner.save("orgs:setRolePage", { ...page, on: true });
  // The owner's change of the menu is itself the newest activity, so it comes first.
  expect((await opens()).entries[0]).toMatchObject({ who: { _id: "owner" } });
  await owner.save("orgs:setRolePage", { ...page, on: false });
  await expect(opens()).rejects.toMatchObject({ status: 403 });

  const { pages } = await owner.read("orgs:menuPages");
  // Collects the pages whose switch is fixed for the install role; a page without that role is
  // left out.
  const fixedFor = pages.flatMap(({ key, roles }) => (roles.find((one) => one.key === "install")?.fixed ? key : []));
  expect(fixedFor).toEqual(["requests", "progress", "staff", "gallery", "analytics", "templates", "purchases"]);
});
