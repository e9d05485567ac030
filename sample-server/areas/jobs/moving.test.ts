/*
 * Checks that a job gets its number and its place in the month's count once, whether it goes ahead
 * by being started, moved, edited or accepted by the customer. The count is taken as a difference
 * from the outset, so it doesn't matter how many jobs the sample has already started.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

function business() {
  const { read, save } = askAs("owner", createSampleServer());
  // Asked for at once but awaited only in `started`, so that the helper needn't be async.
  const startedBefore = read("billing:status");
  return {
    read,
    save,
    started: async () => (await read("billing:status")).jobs.thisMonth - (await startedBefore).jobs.thisMonth,
    move: (entityId: string, stage: string) => save("jobs:act", { entityId, action: "change_status", stage }),
    numberOf: async (entityId: string) => (await read("entities:get", { entityId }))?.number,
  };
}

test("a job counts once among those started this month, however it goes ahead", async () => {
  const { save, started, move } = business();
  await save("jobs:start", { name: "Awning", stage: "quoting" });
  expect(await started()).toBe(0);
  await save("jobs:start", { name: "Awning", stage: "in_progress" });
  expect(await started()).toBe(1);
  await move("job-1080", "to_invoice");
  await move("job-1080", "quoting");
  // Going ahead a second time adds nothing: these three steps raise the count by one, from 1 to 2.
  await save("entities:update", { entityId: "job-1080", stage: "in_progress" });
  expect(await started()).toBe(2);
  await move("job-1081", "lost");
  expect(await started()).toBe(2);
  const { quoteId } = await save("quotes:send", { projectId: "job-1081", unpricedOk: true });
  await save("quotes:accept", { quoteId });
  await save("quotes:send", { projectId: "job-1080", unpricedOk: true });
  // The third is the accepted quote. The other one went to a job that was already counted.
  expect(await started()).toBe(3);
});

test("a job that goes ahead has its own number for good, also when that is taken back and done again", async () => {
  const { read, save, started, move, numberOf } = business();
  const { number } = await read("numbers:peek");
  await move("job-q341", "in_progress");
  const [latest] = (await read("entities:getDetail", { entityId: "job-q341" }))?.timeline ?? [];
  const { setId } = await save("undo:takeBack", { activityId: latest?._id });
  // Goes ahead while the first job's move is taken back, when a number that had been released
  // would be given out again.
  await move("job-q342", "in_progress");
  await save("undo:takeBack", { setId, direction: "redo" });
  expect([await numberOf("job-q341"), await numberOf("job-q342")]).toEqual([number, number + 1]);
  expect(await started()).toBe(2);
});
