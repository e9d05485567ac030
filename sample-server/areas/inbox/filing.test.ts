/*
 * Runs the filing calls against a new sample server in each test and reads the outcome back
 * through other calls, to see that an e-mail, its files and the artwork offered from it move
 * together. onJob sums up a job as a pair, which is compared with NOWHERE or THERE. Steps within a
 * test build on the ones before, so they can't be reordered.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

const PERMIT = "Footpath permit.pdf";
const threadId = "thread-permit";

/** Whether the e-mail with the permit is on a job, and how often the permit is in the job's files. */
async function onJob({ read }: ReturnType<typeof askAs>, entityId: string) {
  // The defaults make a job that can't be read count as one without mail or files.
  const { threads = [], files = [] } = (await read("entities:getDetail", { entityId })) ?? {};
  return [threads.some(({ _id }) => _id === threadId), files.filter(({ name }) => name === PERMIT).length];
}

/**
 * The number is compared exactly, so a permit filed twice on one job fails as [true, 2].
 */
const NOWHERE = [false, 0];
const THERE = [true, 1];

test("an e-mail's files go with it, and those that another e-mail has brought stay", async () => {
  const office = askAs("office", createSampleServer());
  const [before, other] = ["job-1042", "job-1050"];
  expect(await onJob(office, before)).toEqual(THERE);
  await office.save("jobCandidates:moveThreadToJob", { threadId, entityId: other });
  expect([await onJob(office, before), await onJob(office, other)]).toEqual([NOWHERE, THERE]);
  const { files = [] } = (await office.read("entities:getDetail", { entityId: before })) ?? {};
  // This file isn't among the thread's attachments. takeOffJob removes by thread and job together,
  // so it leaves what came another way.
  expect(files.map(({ name }) => name)).toContain("brightwater-logo.ai");

  await office.save("jobCandidates:takeThreadOffJob", { threadId, entityId: other });
  expect(await onJob(office, other)).toEqual(NOWHERE);
  // takeOffJob withdraws the artwork offered from the thread along with the filed files.
  expect((await office.read("artwork:suggestions", { projectId: other })).suggestions).toEqual([]);
  await office.save("inbox:fileOnJob", { threadIds: [threadId], entityId: before });
  expect(await onJob(office, before)).toEqual(THERE);

  const args = { threadId, name: "Permit", instead: true };
  const { entityId } = await office.save("jobCandidates:fromThread", args);
  expect([await onJob(office, before), await onJob(office, entityId)]).toEqual([NOWHERE, THERE]);
});

test("whoever takes a colleague's e-mail off the wrong job can file it on the right one", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  await save("jobCandidates:takeThreadOffJob", { threadId, entityId: "job-1042" });
  // takenOffBy keeps the thread readable for whoever took it off, even with no job left on it.
  expect(await read("inbox:getThread", { threadId })).toMatchObject({ thread: { subject: "Council permit" } });
  await save("jobCandidates:moveThreadToJob", { threadId, entityId: "job-1050" });
  expect(await read("inbox:getThread", { threadId })).toMatchObject({ entity: { _id: "job-1050" } });
});

test("mail of a deleted job can be filed on another, and stays there when the job is brought back", async () => {
  const server = createSampleServer();
  const [owner, office] = [askAs("owner", server), askAs("office", server)];
  const unfiled = async () =>
    (await office.read("inbox:listThreads", { mailbox: "mine", view: "unfiled", limit: 100 })).map(({ _id }) => _id);
  await office.save("jobCandidates:moveThreadToJob", { threadId, entityId: "job-1050" });
  const { binId } = await owner.save("jobs:remove", { entityId: "job-1050" });
  expect(await unfiled()).toContain(threadId);
  // The deleted job's id is still in filedOn but finds no record, and moveToJob takes such an id
  // off like a job's. Otherwise restoring the job would leave the e-mail on two jobs.
  await office.save("jobCandidates:moveThreadToJob", { threadId, entityId: "job-1049" });
  await owner.save("jobs:restoreDeleted", { binId });
  expect([await onJob(office, "job-1050"), await onJob(office, "job-1049")]).toEqual([NOWHERE, THERE]);
});

test("a request that is another job's takes its e-mail off that again", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const emails = async (entityId: string) => (await read("entities:getDetail", { entityId }))?.threads ?? [];
  const ofGate = expect.objectContaining({ _id: "thread-shared-3" });
  await save("jobCandidates:sameJob", { candidateId: "request-gate", same: true });
  expect(await emails("job-1045")).toContainEqual(ofGate);
  // Undoing the match has to unfile the e-mail as well.
  await save("jobCandidates:bringBack", { candidateId: "request-gate" });
  expect(await emails("job-1045")).not.toContainEqual(ofGate);
});

test("only mail about the job itself is read for it, not all that names some street", async () => {
  const { read } = askAs("office", createSampleServer());
  // thread-hoarding is filed on this job and still isn't in the answer, while the one thread
  // expected is filed on nothing in the samples.
  const { threadIds } = await read("inbox:mailToReadForJob", { entityId: "job-1045" });
  expect(threadIds).toEqual(["thread-shared-3"]);
});
