/*
 * Checks that a job's card leaves the Feed when the job is deleted and returns under the same key.
 * Restoring takes the binId that the removal hands back.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("the Feed goes on without a job that was deleted, and has it again once it is back", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const entityId = "job-1049";
  const isThere = async () => (await read("feed:news")).cards.some(({ key }) => key === `job:${entityId}`);
  expect(await isThere()).toBe(true);
  const { binId } = await save("jobs:remove", { entityId });
  expect(await isThere()).toBe(false);
  await save("jobs:restoreDeleted", { binId });
  expect(await isThere()).toBe(true);
});
