/*
 * Starts one script on the same job twice, first as a trial and then for real, and compares the
 * length of the job's timeline with what it was before, since a sample job may already have a
 * history.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { scripts } from "./tables";

test("a trial leaves nothing in the job's history, a run does", async () => {
  const server = createSampleServer();
  const { read, save } = askAs("owner", server);
  const projectId = "job-1044";
  const [script] = server.store.list(scripts, { runsWhen: "job" });
  const written = async () => (await read("entities:getDetail", { entityId: projectId }))?.timeline?.length ?? 0;
  const before = await written();
  await save("scripts:start", { scriptId: script?._id, projectId, trial: true });
  expect(await written()).toBe(before);
  await save("scripts:start", { scriptId: script?._id, projectId });
  expect(await written()).toBe(before + 1);
});
