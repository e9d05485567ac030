import type { EntityDetail } from "../../../src/records/entities";
import type { JobCard } from "../../../src/records/jobs";
import type { RouteStep } from "../../../src/records/steps";
import type { InstallDaysReply } from "../../../src/server-calls/line-installs";
import { answerCall, createSampleServer } from "../../server";
import { staff } from "../orgs/staff";

const jobId = "job-1042";
const fascia = "line-1042-1";

function business() {
  const { store } = createSampleServer();
  const owner = store.find(staff, "owner");
  if (!owner) throw new Error("There is no owner.");
  const ask = async <T>(kind: string, path: string, args: object) =>
    (await answerCall({ kind, path, args }, store.visit(owner))) as T;
  const read = <T>(path: string, args: object) => ask<T>("query", path, args);
  const save = <T>(path: string, args: object) => ask<T>("mutation", path, args);
  const phase = async () => {
    const { items } = await read<EntityDetail>("entities:getDetail", { entityId: jobId });
    return items.find(({ _id }) => _id === fascia)?.phase;
  };
  return { read, save, phase };
}

test("a line's phase follows from its steps", async () => {
  const { read, save, phase } = business();
  const steps = (await read<Record<string, RouteStep[]>>("processes:forItems", { itemIds: [fascia] }))[fascia] ?? [];
  const phases = [await phase()];
  for (const { _id: stepId } of steps.filter(({ doneAt }) => !doneAt)) {
    await save("processes:setStepDone", { stepId, done: true });
    phases.push(await phase());
  }
  expect(phases).toEqual(["with_customer", "approved", "finishing", "finishing", "to_install", "installed"]);
});

test("a cancelled line is cancelled everywhere", async () => {
  const { read, save, phase } = business();
  const seen = async () => {
    const { lines } = await read<InstallDaysReply>("lineInstalls:forJob", { jobId });
    const [card] = await read<JobCard[]>("entities:jobCards", { search: "1042" });
    const choices = await read<{ _id: string }[]>("artworkFiles:photoLineChoices", { jobId });
    return { goesUp: lines.some(({ itemId }) => itemId === fascia), value: card?.value, choices: choices.length };
  };
  const { value = 0, choices } = await seen();
  await save("entities:update", { entityId: fascia, stage: "cancelled" });
  expect(await seen()).toEqual({ goesUp: false, value: value - 1480, choices: choices - 1 });
  await save("jobs:moveLines", { jobId, point: "done" });
  expect(await phase()).toBe("cancelled");
});
